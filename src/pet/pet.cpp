#include "pet/pet.h"

#include "art/art.h"
#include "pet/care.h"
#include "pet/looks.h"
#include "pet/toys.h"
#include "record/items.h"
#include "record/skills.h"
#include "screen/camera.h"
#include "screen/controls.h"
#include "screen/dialogue.h"
#include "screen/effects.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "tables/items.h"
#include "tables/species.h"
#include "talk/talk.h"

namespace {

// The feel of the pet: picture frames a game frame, frames an action lasts, and how far it sees the ball.
constexpr double usualSpeed = 0.4, slowSpeed = 0.2, slowestSpeed = 0.1;
constexpr double eatingTime = 30, pleasedTime = 30, angryTime = 40, dyingTime = 150, songTime = 100;
constexpr double ballSight = 280;
constexpr double shivering = 56, cracking = 32;  // the last frames of an egg

constexpr double nearlyStarving = 600, starving = 700, deadlySick = 80, fullBelly = 200;

double wanderPause() { return pick({15, 20, 30, 30}); }

bool isEgg(const Monster& monster) { return monster.EvoStage == 0 && monster.zuvo < 1; }

bool willLost(const Monster& monster) {
  return monster.TotalBattles > 0 && monster.vitoria / monster.TotalBattles * 100 < 25 &&
         monster.derrota > 80 + monster.level;
}

// What ends its life; nothing while it may live on. Nobody starves over a meal.
std::string_view endOf(const Monster& monster, bool chewing) {
  if (monster.fome >= starving && !chewing) return "hunger";
  if (monster.doente >= deadlySick) return "illness";
  if (monster.age >= monster.lifespan) return "age";
  return willLost(monster) ? "defeats" : "";
}

// What it asks for, the gravest first. Who has hardly eaten for long wants food before all else.
struct Need {
  Balloon balloon;
  bool (*felt)(const Monster&);
};
constexpr Need needs[] = {{hungry, [](const Monster& m) { return m.fome >= nearlyStarving; }},
                          {sick, [](const Monster& m) { return m.doente >= 20; }},
                          {hurt, [](const Monster& m) { return m.machucado > 0; }},
                          {hungry, [](const Monster& m) { return m.fome > 100; }},
                          {mustGo, [](const Monster& m) { return m.Belly >= fullBelly; }},
                          {bored, [](const Monster& m) { return m.Bored > 30; }},
                          {droppingsAround, [](const Monster&) { return count<obj_Coco>() > 1; }}};

}  // namespace

std::optional<Balloon> gravestNeed(const Monster& monster) {
  if (isEgg(monster)) return {};
  const auto gravest = std::ranges::find_if(needs, [&monster](const Need& need) { return need.felt(monster); });
  return gravest == std::end(needs) ? std::nullopt : std::optional(gravest->balloon);
}

// ---- birth and clocks

void obj_Zuvo::create() {
  const Monster& monster = active();
  depth = 0;
  sprite = &art::sprite("spr_egg01");
  shape = &body;
  if (isEgg(monster)) {
    alarm[wander] = 150;
  } else {
    acao = pick({idle, walking});
    lado = pick({1, -1});
    alarm[wander] = wanderPause();
    x = global.ZUVOpos;
  }
  // The title leads back to this moment, if there is time to help it then.
  mayComeBack = monster.zuvo >= 1 && monster.fome <= 650 && monster.doente <= 70;
  alarm[check] = 5;
  alarm[care] = 15;
  alarm[mood] = 60;
  FrPlus = has(Skill::moodBoost) ? 0.2 : 0;
  active().computeStats();
  isEgg(monster) ? beEgg() : beSpecies();
  y = floorTop;
}

void obj_Zuvo::ring(int clock) {
  switch (clock) {
    case wander: return wanderOn();
    case timer: return endAction();
    case check: return markOwned();
    case care: return careTick();
    case dropping: return leaveDropping();
    case hatching: return hatch();
    case mood: return moodTick();
    case eggReset: return resetEgg();
    default: return;
  }
}

void obj_Zuvo::wanderOn() {
  alarm[wander] = wanderPause();
  if (active().EvoStage != 0 && calm() && !exists<obj_Food>() && !FollowTarget) {
    acao = pick({idle, walking});
    lado = pick({1, -1});
  }
  global.ZUVOpos = std::floor(x);
}

void obj_Zuvo::markOwned() {
  Monster& monster = active();
  if (monster.EvoStage == 0) return;
  global.bios[monster.zuvo] = 2;
  // Three whose strength was settled anew after players already owned them.
  struct Base {
    double species, hp, atk, spatk, def, spdef, spirit;
  };
  for (const Base& base :
       {Base{85, 110, 73, 88, 73, 64, 22}, {632, 185, 121, 136, 124, 119, 20}, {633, 198, 52, 272, 133, 210, 30}})
    if (monster.zuvo == base.species) {
      monster.maxhpBASE = base.hp, monster.atkBASE = base.atk, monster.spatkBASE = base.spatk;
      monster.defBASE = base.def, monster.spdefBASE = base.spdef, monster.spirit = base.spirit;
    }
}

void obj_Zuvo::careTick() {
  alarm[care] = 15;
  Monster& monster = active();
  if (monster.doente >= 20) monster.doente += 0.05;
  monster.doente += 0.02 * global.Sickness + 0.005 * monster.machucado;
  constexpr double hunger[] = {0.3, 0.3, 0.3, 0.4, 0.5, 0.6, 0.8, 0, 0, 0.6};  // by stage
  monster.fome += hunger[int(within(monster.EvoStage, 0, 9))];
  if (monster.EvoStage != 0) monster.Bored += device().focused ? 0.2 : 0.4;
}

void obj_Zuvo::moodTick() {
  alarm[mood] = 200;
  Monster& monster = active();
  if (monster.EvoStage != 0 && calm() && !exists<obj_Balloon_MASTER>() && !blocked(changingRoom) &&
      !exists<obj_Food>()) {
    FollowTarget = false;
    if (random(monster.Xingo, 180) >= 165) acao = cursing;
    if (random(0, 50) <= 2) acao = singing;
    if (random(0, 20) <= 2)
      if (obj_Ball* ball = nearest<obj_Ball>(x, y)) Target = *ball;
  }
  if (monster.Bored >= 60) monster.Friendship -= 0.2;
}

void obj_Zuvo::leaveDropping() {
  active().Belly = 0;
  acao = idle;
  alarm[wander] = 20;
  for (int i = 1; i <= 10; i++) {
    if (global.HaveCoco[i] != 0) continue;
    global.HaveCoco[i] = 1;
    global.CocoX[i] = x;
    global.Sickness++;
    spawn<obj_Coco>(x, y - 1);
    return;
  }
}

// ---- reactions

void obj_Zuvo::react(Action action, double hop) {
  acao = action;
  alarm[timer] = -1;
  image_index = 0;
  if (hop != 0) vspeed = hop;
}

void obj_Zuvo::pleased() {
  react(isPleased, -5);
  spawn<Mood>(x, headY(), true);
  showBalloon(happy);
}

void obj_Zuvo::refuse() {
  react(angry, -5);
  spawn<Mood>(x, headY(), false);
  showBalloon(refuses);
}

void takeBallBack() {
  auto* pet = first<obj_Zuvo>();
  if (pet && pet->Target) {
    pet->Target = {};
    pet->refuse();
  }
  for (obj_Ball& ball : all<obj_Ball>()) ball.destroy();
  global.Mitem[Item::ball] = 1;
}

// ---- the hand of the player

void obj_Zuvo::press() {
  if (!blocked(talking) && !onControl()) Tapped = true;
}

void obj_Zuvo::release() {
  if (!std::exchange(Tapped, false) || active().EvoStage == 0 || exists<obj_Food>()) return;
  for (const obj_Ball& ball : all<obj_Ball>())
    if (calm() && ball.under(pointerX(), pointerY())) return;  // that tap was for the ball
  Monster& monster = active();
  if (wantsAnAnswer()) global.Tutorial[acao] = 1;
  if (calm() && monster.Pacience > 0) {
    monster.Pacience--;
    monster.Friendship += 0.5 + FrPlus;
    pleased();
  } else if (calm()) {
    monster.Friendship -= 1;
    refuse();
  } else if (acao == singing) {
    monster.Friendship += 0.25 + FrPlus;
    pleased();
  } else if (acao == cursing) {
    monster.Friendship += 3 + FrPlus;
    react(scolded, -2);
    spawn<Mood>(x, headY(), false);
    showBalloon(scolding);
  }
}

void obj_Zuvo::contacts() {
  touch<obj_Wall>([this](obj_Wall&) { hspeed = 0, lado = -lado; });
  touch<obj_Floor>([this](obj_Floor&) { vspeed = 0; });
  touch<Effect>([this](Effect& light) {
    if (light.called != "obj_birth_light") return;
    acao = idle;
    hspeed = 0;
    alarm[wander] = 10;
  });
}

// ---- the frame

void obj_Zuvo::step() {
  weight = active().Pacience > 0 ? Weight::light : Weight::met;  // nobody annoys it by a tap too many
  fall();
  image_xscale = lado;
  chooseImageSpeed();
  watchFood();
  feelBody();
  testKnockOut();
  testToilet();
  avoidWalls();
  testDeath();
  testEgg();
  wishForBall();
  chaseBall();
  active().zuvo < 1 ? beEgg() : beSpecies();
  showNeeds();
}

void obj_Zuvo::draw(Canvas& canvas) {
  drawShadow(canvas, bounds());
  drawSelf(canvas);
}

void obj_Zuvo::fall() { gravity = grounded(*this) ? 0 : 1; }

void obj_Zuvo::chooseImageSpeed() {
  image_speed = usualSpeed;
  if (isEgg(active()) || acao == eating || acao == singing || acao == cursing) image_speed = slowSpeed;
  if (acao == isPleased || acao == angry) image_speed = slowestSpeed;
}

void obj_Zuvo::watchFood() {
  const auto* food = first<obj_Food>();
  if (!food || acao == knockedOut || acao == dying || active().Belly >= fullBelly) return;
  if (acao == walking) acao = idle;
  lado = food->x > x ? 1 : -1;
}

void obj_Zuvo::feelBody() {
  Monster& monster = active();
  monster.hp = std::min(monster.hp, monster.maxhp);
  SpdMOD = monster.machucado > 0 || monster.doente >= 20 ? -1.5 : 0;
  image_blend = monster.doente < 20   ? white
                : monster.doente < 40 ? 0xffddffbb
                : monster.doente < 60 ? 0xff80ff00
                                      : 0xff008000;
}

void obj_Zuvo::testKnockOut() {
  if (!isEgg(active()) && share(active().hp, active().maxhp) <= 0.1) acao = knockedOut;
}

void obj_Zuvo::testToilet() {
  if (active().Belly >= fullBelly && !exists<obj_Balloon_MASTER>() && calm()) hurryOut();
}

// Nothing may cut the way short, or the belly stays full. Who lies on the ground stays there.
void obj_Zuvo::hurryOut() {
  if (acao != knockedOut) acao = toiletWalk, alarm[timer] = -1;
  if (!alarm.running(dropping)) alarm[dropping] = 60;
}

void obj_Zuvo::avoidWalls() {
  constexpr double tooClose = 40;
  double least = farAway;
  for (const obj_Wall& wall : all<obj_Wall>()) least = std::min(least, gap(this, &wall));
  if (least < tooClose) lado = x < room().width / 2 ? 1 : -1;
}

void obj_Zuvo::testDeath() {
  Monster& monster = active();
  const std::string_view end = endOf(monster, acao == eating);
  if (monster.zuvo < 1 || end.empty()) return;
  if (global.AgeEnabled == 1) {
    acao = dying;
    diesOf = end;
  } else {
    monster.Pacience = 0;
    monster.Xingo = 100;
    monster.Friendship -= 0.01;
  }
}

void obj_Zuvo::testEgg() {
  if (!isEgg(active())) return;
  ImEGG = true;
  if (!alarm.running(hatching)) alarm[hatching] = 150;
  if (!alarm.running(eggReset)) alarm[eggReset] = 2;
}

void obj_Zuvo::wishForBall() {
  const Monster& monster = active();
  obj_Ball* ball = nearest<obj_Ball>(x, y);
  if (monster.Bored > 30 && ball) Target = *ball;
  if (monster.fome > 100 || monster.Belly >= fullBelly || monster.doente >= 20 || monster.machucado > 0 ||
      count<obj_Coco>() > 1)
    Target = {};
}

void obj_Zuvo::chaseBall() {
  const obj_Ball* ball = Target.get();
  if (!ball || !calm() || isEgg(active())) return;
  const double distance = gap(this, ball), reach = within(spriteWidth() / 2 - 5, 1, 10);
  if (distance >= ballSight) return;
  lado = ball->x > x ? 1 : -1;
  if (distance > reach) {
    acao = walking;
    FollowTarget = true;
  } else if (ball->hspeed == 0) {
    acao = playing;
    image_index = 0;
  } else {
    acao = idle;
  }
}

void obj_Zuvo::time(double frames) {
  if (!alarm.running(timer)) alarm[timer] = frames;
}

void obj_Zuvo::beEgg() {
  Monster& monster = active();
  voice_pack(0, global.side[0]);  // whoever died no longer speaks out of it
  const int family = eggFamily(monster.zuvo);
  const double left = alarm[hatching];
  const bool cracks = left >= 0 && left <= cracking;
  const bool waits = left < 0 || left > shivering;
  sprite =
      waits ? &eggPicture(monster.zuvo) : &art::sprite("egg" + std::to_string(family) + (cracks ? "_hatch" : "_shake"));
  if (cracks) {
    image_index = (1 - left / cracking) * (sprite->frames - 1);
    image_speed = 0;
  }
  body = {-sprite->width * 0.35, -sprite->height * 0.9, sprite->width * 0.35, 0};
  monster.ZuvoName = monster.OGName = eggName(monster.zuvo);
  acao = idle;
  hspeed = 0;
  if (family > 0) return;
  monster.ElemAttribute = 10;
  monster.atribute = monster.age = 0;
  monster.level = 1;
  monster.hp = monster.maxhp;
  for (const auto value : Monster::base) monster.*value = 0;
  for (const auto value : Monster::individual) monster.*value = 0;
  monster.maxhpBASE = 50;
  monster.spirit = 25;
}

// What each action looks like and how long it lasts, by the species' own measures.
void obj_Zuvo::beSpecies() {
  const PetLook* look = petLook(active());
  if (!look) return;
  Side& voice = global.side[0];
  look->animeVoice > 0 && global.AnimeVoice == 1 ? voice_Anime_pack(look->animeVoice, voice)
                                                 : voice_pack(look->voice, voice);
  if (look->companionHeight > 0 && !exists<obj_Player_Bird>()) spawn<obj_Player_Bird>(x, y - look->companionHeight);

  const int shown = acao;
  const bool down = shown == scolded || shown == knockedOut || shown == dying;
  if (down && sprite != look->poses[shown]) image_index = 0;
  sprite = look->poses[shown];
  const Box still = look->poses[idle]->box(0);
  body = {still.left * 0.7, still.top * 0.9, still.right * 0.7, 0};
  hspeed = 0;
  switch (acao) {
    case walking: hspeed = walk(*look, look->walkSpeed); break;
    case toiletWalk: hspeed = walk(*look, look->toiletSpeed); break;
    case eating:
      if (!alarm.running(timer)) PlaySoundFX("snd_Eat");
      time(eatingTime);
      break;
    case isPleased: time(pleasedTime); break;
    case scolded: time(look->scoldedTime); break;
    case angry: time(angryTime); break;
    case dying: time(dyingTime); break;
    case singing:
    case cursing:
      if (!alarm.running(timer)) showBalloon(acao == singing ? song : curse);
      time(wantsAnAnswer() ? 2 * songTime : songTime);  // until it has been read what to do
      break;
    case knockedOut:
      if (!exists<obj_KOd>())  // over the head as it will lie
        spawn<obj_KOd>(x + look->starFront * sprite->width / 3. * lado, y + sprite->box(sprite->frames - 1).top);
      if (share(active().hp, active().maxhp) > 0.1) acao = idle;
      break;
    case playing:
      AtkFrame = look->kickFrame;
      if (image_index <= (look->playEnd > 0 ? look->playEnd : sprite->frames - 1)) break;
      if (look->afterPlay) sprite = look->afterPlay;
      Target = {};
      FollowTarget = false;
      alarm[timer] = 1;
      image_index = 0;
      break;
    default: break;
  }
  if (look->imageSpeeds[shown] > 0) image_speed = look->imageSpeeds[shown];
  if (down && atLeast(image_index, sprite->frames - 1)) image_speed = 0;  // it sinks down once and stays there
}

double obj_Zuvo::walk(const PetLook& look, double speed) {
  const double full = (speed + SpdMOD) * lado, frame = image_index;
  if (look.gait == Gait::smooth) return full;
  if (look.gait == Gait::stride) return below(frame, 5) ? full : 0;
  // Heavy ones stand still while a foot comes down, and the room feels it.
  const auto in = [frame](double from, double to) { return atLeast(frame, from) && below(frame, to); };
  if (look.gait != Gait::stepping && (in(3, 3.5) || in(9, 9.5)))
    ScreenShake(2, 2, look.gait == Gait::heavySteps ? "snd_Heavy_Step1" : "snd_Heavy_Step2");
  return in(3, 6) || atLeast(frame, 9) ? 0 : full;
}

// A graver need takes the place of a lesser one; how it takes what was just done is shown to the end.
void obj_Zuvo::showNeeds() {
  if (acao == dying || isEgg(active())) return removeBalloons();
  const auto* shown = first<obj_Balloon_MASTER>();
  if (shown && std::ranges::find(needs, shown->number, &Need::balloon) == std::end(needs)) return;
  const auto need = gravestNeed(active());
  if (!need || (shown && shown->number == *need)) return;
  showBalloon(*need);
  if (need == mustGo) hurryOut();
}

// ---- the end of an action

void eatUp() {
  for (obj_Zuvo& pet : all<obj_Zuvo>())
    if (pet.acao == obj_Zuvo::eating) pet.alarm[obj_Zuvo::timer] = -1, pet.ring(obj_Zuvo::timer);
}

void obj_Zuvo::endAction() {
  switch (acao) {
    case eating: return finishMeal();
    case dying: return die();
    case scolded: active().Xingo -= 3; return pleased();
    case playing: active().Bored -= 40; return pleased();
    default: acao = idle; alarm[wander] = 15;
  }
}

void obj_Zuvo::finishMeal() {
  Monster& monster = active();
  acao = idle;
  alarm[wander] = 15;
  const auto food = [&monster](double against, double weight) {
    monster.fome -= against;
    monster.Belly += weight - monster.level;
  };
  switch (int(IsComendo)) {
    case Item::smallMeat: food(50, 80); break;
    case Item::bigMeat: food(100, 130); break;
    case Item::blueApple:
      monster.hp += std::floor(monster.maxhp * 0.33);
      effect("obj_sparks1", *this);
      react(isPleased, 0);
      break;
    case Item::protein:
      monster.Energy = 100;
      monster.Friendship -= 1;
      if (std::floor(random(0, 5 + monster.level)) < 5) monster.doente += 15;
      break;
    default: food(70, 100);
  }
  if (IsComendo == monster.FavoriteFood) {
    monster.Friendship += 1 + FrPlus;
    monster.knowFAVE = 1;
    pleased();
  } else if (IsComendo == monster.HatedFood) {
    monster.Friendship -= 1;
    monster.knowHATE = 1;
    refuse();
  }
}

// Who comes back after hours hears of the first one that they left alone, not of all who followed.
void obj_Zuvo::tellOfTheEnd() {
  for (const TalkBox& box : all<TalkBox>())
    if (box.originInstance.get() == this) return;
  say(*this, "end by " + std::string(diesOf));
  say(*this, !neglected() ? "born again"_said : mayComeBack ? "born again in time"_said : "born again neglected"_said);
}

void expectLastWords() { expectPassages("end by", "hunger,illness,age,defeats"); }

// It leaves an egg, and the egg remembers a little of the life before.
void obj_Zuvo::die() {
  Monster& monster = active();
  tellOfTheEnd();
  const double generations = std::ceil(monster.level / 20);
  const double longLife = has(Skill::lifeBooster) ? 10 : 0;
  monster.zuvo = monster.EvoStage <= Stage::champion ? 0 : monster.family / 10;
  if (monster.level >= 15 && monster.Friendship >= 80) monster.Revert += generations + (has(Skill::eggPolish) ? 5 : 0);
  monster.lifespan += neglected() ? -(std::min(generations, 10.) + longLife) : generations + longLife;
  if (monster.HeldItem != 0) give(int(monster.HeldItem));
  monster.HeldItem = 0;
  monster.age = monster.EvoStage = 0;
  ImEGG = true;
  mayComeBack = false;
  acao = idle;
  hspeed = 0;
  effect("obj_Death_FX", *this);
}

void obj_Zuvo::tell(const Tell& tell) const {
  tell("acao", acao);
  tell("lado", lado);
  tell("IsComendo", IsComendo);
  tell("AtkFrame", AtkFrame);
  tell("UsedBandage", UsedBandage);
}
