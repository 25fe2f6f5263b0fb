// What the player owns. Money and things come and go through these five doors only.
#pragma once
#include "core/state.h"

// Takes money, or another purse's points. With too little there, nothing is taken and false returned.
bool pay(double price, double& purse = global.Money);
void earn(double amount, double& purse = global.Money);

bool give(int item, int count = 1);  // false when the bag has no cell left, and then nothing was given
bool take(int item, int count = 1);  // false when there are fewer, and then nothing was taken
int owned(int item);

// The bag's cells, for rearranging by hand; counts stay as they are. 1 when something changed.
int scr_itempick_slot(int item, int cell);
int scr_itemdrop_slot(int cell);
int scr_itemcheck(int item);  // does some cell show it?
int scr_itemdrop(int item);   // empties the first cell that shows it
