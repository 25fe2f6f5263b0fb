// What can be picked in the places: grass and ore, what floats by, fruit, fish that swim past, and now and then an egg.
// A single tap does it, whatever lies over them.
#pragma once
#include "engine/world.h"

struct Map;
struct NodeKind;

class Node : public Instance {
 public:
  int ID = 0;  // the item that it gives

  explicit Node(const NodeKind& kind) : kind(kind) {}
  void create() override;
  void press() override;
  void destroyed() override;
  bool reachable() override;
  void tell(const Tell& tell) const override { tell("ID", ID); }

 protected:
  const NodeKind& kind;
};

// Makes one, by a name such as "grass" or "banana". It is gone at once where it cannot be.
Node& grow(std::string_view kind, double x, double y);

int itemOf(std::string_view kind);  // 0 where the place decides
void tellWhatGrows();               // to whoever looks for something
void expectGrowth(const Map& map);  // refuses to begin with a place whose nodes nobody knows

// Keeps the place stocked, and knows whether a glitch monster is about: there is never more than one.
class obj_Wild_ItemCreator : public Instance {
 public:
  int itemCount = 0, Max_Items = 10;
  int HaveGlitch = 0;

  void create() override;
  void ring(int alarm) override;
  void tell(const Tell& tell) const override;
};

// An egg in the grass of the first village. Whoever taps it finds it in the storage.
class obj_OW_Eggs : public Instance {
 public:
  double iAm = 0;  // its code: a tenth of its family

  void create() override;
  void press() override;
  void release() override;
  bool reachable() override;
  void tell(const Tell& tell) const override { tell("iAm", iAm); }
};
