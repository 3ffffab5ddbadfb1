// What enemies get to do to the vehicle before they fall, and from which side it comes. Bosses, their parts and
// buildings are left out.
#pragma once

#include <array>
#include <map>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace ZD {

class BaseTank;
class GameUnit;
struct Threat;

enum class ESide { Above, Beside, Behind };  // the quarter above the vehicle, the two beside it, the one below

// Soldiers, vehicles and flyers of one kind.
struct Fallen {
  float all = 0, felt = 0;  // felt: who had threatened the vehicle before
};

class Deeds : public engine::Referable {
 public:
  using Doer = std::pair<int, uint32_t>;  // his object, and which of its lives

  // A volley as it leaves, or a blow.
  struct Deed {
    Doer doer;  // nobody by default
    int second = 0;
    ESide side = ESide::Above;   // where he stood; who is out of view counts as above
    bool isInPlainView = false;  // he was; else nobody feels who it is
  };

  explicit Deeds(BaseTank& vehicle);
  Deed Begin(const GameUnit& doer) const;
  void CameNear(const Deed& deed);                        // the vehicle
  void Threaten(const Deed& deed);                        // it, in any other way
  void LookForBodies(const std::vector<Threat>& inView);  // and for marks, now and then

  std::map<std::string, Fallen> FallenByKind() const;
  std::array<float, 3> Sides() const;  // what came near from each

 private:
  struct Life {
    std::string kind;
    engine::Vec2 met;  // where he was first seen
    bool metFarOff = false, hasFallen = false;
  };
  Life& Of(const GameUnit& unit);
  void LookForBody(const GameUnit& foe);
  void OnUnitDie(GameUnit& unit);

  engine::LifeRef<BaseTank> vehicle;
  std::map<Doer, Life> lives;
  std::set<Doer> felt;
  std::map<Doer, std::map<int, ESide>> blows;  // by the second: one gun that never stops is no fight from its side
};

}  // namespace ZD
