// What a fight is made of, as it shows on the screen: who fires at the vehicle or strikes it, how, and what that costs.
#pragma once

#include <array>
#include <map>
#include <set>
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

#include "game/battle/robot/volley.h"

namespace ZD {

class BaseTank;
class GameUnit;
struct Threat;

// One way in which one kind of enemy fights.
struct Fight {
  std::string who;
  bool isBoss = false;
  Behaviour behaviour;
  float volleys = 0, seconds = 0;  // that came near the vehicle; in which any did, summed up over all of the kind
  float pace = 0, breadth = 0;     // of its bullets: units a second, and units

  // How it is to be dodged: the behaviour, and whether the bullets are slow or fast, and large.
  std::string Manner() const;
};

class FightWatch : public engine::Referable {
 public:
  explicit FightWatch(BaseTank& vehicle);
  void Look();                                           // every BulletTrack::STEP seconds of game time
  void LookAtBodies(const std::vector<Threat>& inView);  // now and then

  std::vector<Fight> Fights() const;
  const std::map<std::string, float>& Harm() const { return harm; }  // percent of the hit points, by who took them
  // Of those: who moves by himself, and is no boss.
  bool IsSoldier(const std::string& who) const { return soldiers.contains(who); }
  const Deeds& EnemyDeeds() const { return deeds; }

 private:
  struct Shooter {
    int id = 0;
    std::string name;
    bool isBoss = false;
    Deeds::Deed deed;
  };
  struct Volleys {
    float count = 0;
    std::set<std::pair<int, int>> seconds;  // units, and seconds of the game
  };
  // All bullets of a name from one kind of enemy. They fly alike, and most of them show how.
  struct Make {
    bool isBoss = false;
    std::array<float, Behaviour::FLIGHTS> flights{};  // looks in which they seemed to fly so
    float pace = 0, breadth = 0, bullets = 0;         // the sums of all
    std::map<int, Volleys> shapes;
    EFlight Flight() const;
  };

  struct Blame {
    std::string name;
    Deeds::Deed deed;
  };

  void Begin(engine::Object& missile);
  void Follow();
  void Count(const Volley& volley);
  Volley* WhatLeft(const Shooter& shooter, engine::Vec2 place);
  void OnLoss(float value, GameUnit& vehicle);
  void OnStruck(GameUnit* source, float value, bool isHit);
  void Answer(const Blame& blame);
  Blame BlameFor(const GameUnit& unit);
  Blame Guess();
  Shooter ShooterOf(const GameUnit& unit);
  Shooter ShooterOf(const engine::Object& missile);

  engine::LifeRef<BaseTank> vehicle;
  std::vector<Volley> open;
  std::unordered_map<int, engine::LifeRef<engine::Object>> followed;  // by their ids
  std::map<std::pair<std::string, std::string>, Make> makes;          // by who fires what
  std::map<std::string, float> harm;
  std::set<std::string> soldiers;
  float loss = 0;  // that nobody has answered for yet
  Blame guess;
  Deeds deeds;
};

// Shares of the whole, by the behaviours' numbers.
using Shares = std::array<float, Behaviour::COUNT>;
Shares SharesOfVolleys(const std::vector<Fight>& fights);
// The effective number of enemies that fought, each weighed by the seconds in which it did. Two that mostly do the
// same are one, and a boss is as many as he has attacks.
float KindsOf(const std::vector<Fight>& fights);

}  // namespace ZD
