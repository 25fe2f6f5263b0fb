// What the player owns. Whoever spends, earns, gives or takes asks here.
#pragma once
#include "record/state.h"

// Takes money, or another purse's points. With too little there, nothing is taken and false returned.
bool pay(double price, double& purse = global.Money);
void earn(double amount, double& purse = global.Money);

bool give(int item, int count = 1);  // false when the bag has no cell left, and then nothing was given
bool take(int item, int count = 1);  // false when there are fewer, and then nothing was taken
int owned(int item);

int scr_itemcheck(int item);  // does some cell of the bag show it? 0 asks for an empty one
