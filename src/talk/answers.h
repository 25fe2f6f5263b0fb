// What the answers to questions do. An answer has a number, the same in the text and here: "8:Face Kivruax!" says the
// passage [a8], if there is one, and does the deed of answer 8. 0 only closes the question.
#pragma once
#include "talk/talk.h"

void onAnswer(int number, Act does);
bool isAnswered(int number);  // by words or by a deed
