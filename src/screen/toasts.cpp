#include "screen/toasts.h"

#include "art/art.h"
#include "record/state.h"
#include "screen/pieces.h"
#include "screen/sound.h"
#include "tables/rooms.h"

namespace {

constexpr int shortTime = 40, longTime = 75, aboutTheDisk = 150;

using enum Warning;

struct Message {
  Warning reason;
  std::string_view text;
  int frames = shortTime;
};
constexpr Message messages[] = {
    {notEnoughBits, "You don't have enough bits!"},
    {notEnoughCores, "You don't have enough ZuvoCore!"},
    {restFirst, "Your Partner needs to rest a little more..."},
    {cannotConvertActive, "You can't convert your active Zuvoling!"},
    {alreadyHolding, "This Zuvoling is already holding an equipment."},
    {levelTooLow, "Can't go any higher right now... Level your partner up before training this stat", longTime},
    {statAtMost, "This stats can't be further enhanced."},
    {tooYoungToFight, "ZuvoBrell and Baby I Zuvoling can't battle."},
    {eggCannotTrain, "A ZuvoBrell can't train..."},
    {tooYoungForClones, "Baby I Zuvoling can't use ZuvoClones to boost results."},
    {noRoomForData, "You have no room left at the Zuvoling Storage to collect this Data.", longTime},
    {cannotHold, "This item can't be given to this Zuvoling."},
    {noPartner, "You must have an active Zuvoling in order to proceed."},
    {cannotUse, "This item can't be used in this Zuvoling."},
    {cannotMoveActive, "You can't move your active Zuvoling!"},
    {tooManyDecorations, "You can't place any more decorations."},
    {noLeaderSlot, "No slot left to apply this Leader Skill."},
    {cannotConvertFavourite, "You can't convert a favorite Zuvoling!"},
    {notEnoughMaterial, "You don't have the required material to craft this item!"},
    {tooWeak, "Your partner's HP is too low."},
    {unfitForChallenge, "Your Zuvoling don't meet the criteria to face this challenge.", longTime},
    {unfitForEvolution, "Your Zuvoling does not meet the requirements to proceed with this evolution.", longTime},
    {notEnoughPoints, "Not enough Kelvar Points."},
    {rearranging, "You can't leave while rearranging items."},
    {cannotSell, "This item can't be sold."},
    {cannotCollect, "You cannot collect more Data."},
    {notEnoughEssence, "You don't have enough Leader Essence!"},
    {saveDeleted, "Your save has been deleted."},
    {saveFailed, "The game could not be saved. Is the disk full?", aboutTheDisk},
    {loadFailed, "The saved game is damaged and cannot be read.", aboutTheDisk},
    {deletionFailed, "The save file could not be deleted.", aboutTheDisk},
};

Colour withOpacity(Colour colour, double alpha) {
  return (colour & 0xffffff) | Colour(within(alpha, 0, 1) * 255) << 24;
}

const Message* find(double reason) {
  for (const Message& message : messages)
    if (int(message.reason) == reason) return &message;
  return nullptr;
}

}  // namespace

void warn(Warning reason, std::string more) {
  global.Warning = int(reason);
  spawn<obj_Warning>(screenWidth / 2, screenHeight / 2);
  for (obj_Warning& toast : all<obj_Warning>()) toast.more = more;  // all tell the newest
}

void obj_Warning::create() {
  onScreen = true;
  depth = -20000;
  sprite = &art::sprite("spr_Warning");
  const Message* message = find(global.Warning);
  alarm[0] = message ? message->frames : shortTime;
  PlaySoundFX("snd_warning");
}

void obj_Warning::ring(int) {
  if (global.Warning == int(saveDeleted)) device().restart = true;
  destroy();
}

void obj_Warning::draw(Canvas& canvas) {
  drawSelf(canvas);
  const Message* message = find(global.Warning);
  if (!message) return;
  const bool monsters = message->reason == rearranging && room().number == storageRoom;
  const std::string text(monsters ? "You can't leave while rearranging your Zuvoling." : message->text);
  write(canvas, x, y, text + more,
        {.colour = ink, .align = atMiddle, .upright = atMiddle, .shadow = lightShadow, .width = 250});
}

void obj_Give_Item_HUD::create() {
  onScreen = true;
  depth = -20000;
  sprite = &art::sprite("spr_Give_Item_HUD");
  alarm[0] = 1;  // by then its maker has filled it in
}

void obj_Give_Item_HUD::ring(int alarm) {
  if (alarm == 1) return destroy();
  PlaySoundFX(snd == 0 ? "snd_Give_Item" : "snd_RecruitZuvoling");
  this->alarm[1] = snd == 0 ? 50 : 100;
}

void obj_Give_Item_HUD::draw(Canvas& canvas) {
  drawSelf(canvas);
  write(canvas, x, y, Text,
        {.colour = 0xff8cefff, .align = atMiddle, .upright = atMiddle, .shadow = 0xff29294a, .width = 240});
}

// ---- floating ones

void obj_OW_Item_Collect::create() {
  depth = -9000;
  item = int(global.ItemCollected);
  alarm[0] = 20;
  alarm[1] = 10;
  PlaySoundFX("snd_ItemDrop_Collect");
}

void obj_OW_Item_Collect::ring(int alarm) {
  if (alarm == 0) return destroy();
  image_alpha -= 0.1;
  this->alarm[1] = 1;
}

void obj_OW_Item_Collect::draw(Canvas& canvas) {
  canvas.draw(art::sprite("spr_Items"), item, x, y, {.alpha = image_alpha});
  write(canvas, x + 2, y + 8, "+" + std::to_string(_quantity),
        {.colour = withOpacity(white, image_alpha), .upright = atMiddle});
}

void obj_OW_Item_Collect::tell(const Tell& tell) const {
  tell("item", item);
  tell("_quantity", _quantity);
}

obj_OW_Item_Collect& showPickup(int item, int quantity, double x, double y) {
  global.ItemCollected = item;
  auto& shown = spawn<obj_OW_Item_Collect>(x, y);
  shown._quantity = quantity;
  return shown;
}

void obj_bought_text::create() {
  onScreen = true;
  depth = -999999;
  vspeed = 1;
  alarm[0] = 15;
}

void obj_bought_text::ring(int) {
  image_alpha -= 0.1;
  alarm[0] = 1;
  if (!below(0, image_alpha)) destroy();
}

// It falls over whatever there is, awnings and meadows too, so it brings its own dark ground.
void obj_bought_text::draw(Canvas& canvas) {
  const std::string sum = (isSell == 1 ? "+ " : "- ") + grouped(TotalPrice);
  canvas.rectangle({x - art::text().width(sum) - 5, y - 2, x + 5, y + 12}, art::shade(art::INK + 1), image_alpha);
  write(canvas, x, y, sum, {.colour = withOpacity(isSell == 1 ? 0xff00d13b : red, image_alpha), .align = atEnd});
}

void obj_bought_text::tell(const Tell& tell) const {
  tell("TotalPrice", TotalPrice);
  tell("isSell", isSell);
}
