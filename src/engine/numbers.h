// Comparing and drawing numbers. Values that grew by repeated addition are compared with a small tolerance,
// so that ten steps of 0.1 are one whole.
#pragma once
#include <algorithm>
#include <cmath>
#include <utility>

constexpr double tolerance = 0.00001;

inline bool same(double a, double b) { return std::abs(a - b) <= tolerance; }
inline bool below(double a, double b) { return a < b - tolerance; }
inline bool atLeast(double a, double b) { return a >= b - tolerance; }

// Keeps a value within its bounds. Crossed bounds give the lower one.
inline double within(double value, double low, double high) { return std::max(low, std::min(value, high)); }

inline int sign(double value) { return value > 0 ? 1 : value < 0 ? -1 : 0; }

// How full a bar is, 0 to 1, whatever its maximum.
inline double share(double value, double most) { return most > 0 ? within(value / most, 0, 1) : 0; }
