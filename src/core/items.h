// What the player owns: counts by item, and the order in which the inventory shows them. One unit at a time.
#pragma once

int scr_itempick(int item);     // adds one; 0 when the inventory has no empty cell left, even for an owned item
int scr_item_remove(int item);  // takes one; its cell empties with the last

// The cells, for rearranging by hand; counts stay as they are. 1 when something changed.
int scr_itempick_slot(int item, int cell);
int scr_itemdrop_slot(int cell);
int scr_itemcheck(int item);  // does some cell show it?
int scr_itemdrop(int item);   // empties the first cell that shows it
