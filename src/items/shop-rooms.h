// The two shops of the device: one takes Bits, the other cores. Tabs lead from one to the other, and to the screens
// where things are used.
#pragma once
#include "items/shop.h"

void buildShop(int room);
void tellWhatIsSoldAtHome();  // to whoever looks for something

// The keeper behind the counter, and on it what is chosen.
class obj_item_info : public Counter {
 public:
  using Counter::Counter;
  void draw(Canvas& canvas) override;
};

class obj_Loja_Buttons : public Control {
 public:
  explicit obj_Loja_Buttons(int frame) { image_index = frame; }
  void create() override;
  void act() override;
};
