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

class FightWatch : public engine::Referable {
 public:
  using Shares = std::array<float, Behaviour::COUNT>;  // of the whole, by the behaviours' numbers

  explicit FightWatch(BaseTank& vehicle);
  void Look();                                           // every BulletTrack::STEP seconds of game time
  void LookAtBodies(const std::vector<Threat>& inView);  // now and then

  // Of the volleys that came near the vehicle, the ones in flight too.
  Shares Shots() const;
  // The effective number of enemies that fought, each weighed by the seconds in which it did. Two with the same
  // behaviour are one.
  float Kinds() const;

  std::map<std::string, float> harm;  // hit points that each kind of enemy or hazard took

 private:
  using Second = std::pair<int, int>;  // a unit's number, and the game's second

  void Begin(Bullet& bullet);
  void Follow();
  void Count(const Volley& volley);
  int ShooterOf(const Bullet& bullet);
  int Know(const GameUnit& unit);
  void OnLoss(float value, GameUnit& vehicle);
  void OnStruck(GameUnit* source, float value, bool isHit);
  void Answer(const std::string& name);
  std::string Guess() const;

  engine::LifeRef<BaseTank> vehicle;
  std::vector<Volley> open;
  std::unordered_map<int, engine::LifeRef<Bullet>> followed;  // by their objects' ids
  std::unordered_map<int, std::string> names;
  std::array<float, Behaviour::COUNT> volleys{};
  std::array<std::set<Second>, Behaviour::COUNT> fought;
  float loss = 0;  // that nobody has answered for yet
  std::string guess;
};

}  // namespace ZD
