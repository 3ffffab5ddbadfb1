// What captains need drops from enemies and bosses of the campaign, a few pieces in a battle at most.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "game/data/ids/captain_ids.h"

namespace ZD {

class GameUnit;
class WaveCampaign;
class NewZoneResource;

class BaseDropResource {
 public:
  void Init(const WaveCampaign& wave);  // for the chosen level
  void CheckDrop(const engine::Vec3& position, bool isBoss);

 protected:
  explicit BaseDropResource(EResourceCaptain kind) : kind(kind) {}
  ~BaseDropResource() = default;
  virtual const NewZoneResource& GetZoneResource(int zone) const = 0;

 private:
  void EmitResource(const engine::Vec3& position) const;

  EResourceCaptain kind;
  float rateUnit = 0, rateBoss = 0;  // in percent of the kills
  int maxDrop = 0, currentDrop = 0;
};

struct DropResourceDogTag final : BaseDropResource {
  DropResourceDogTag() : BaseDropResource(EResourceCaptain::Dog_Tag) {}
  const NewZoneResource& GetZoneResource(int zone) const override;
};

struct DropResourceMedal final : BaseDropResource {
  DropResourceMedal() : BaseDropResource(EResourceCaptain::Medal) {}
  const NewZoneResource& GetZoneResource(int zone) const override;
};

class NewBattleReward : public engine::Component {
 public:
  void Init(const WaveCampaign& wave);

  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void OnUnitDie(GameUnit& unit);  // any

  DropResourceDogTag dogTags;
  DropResourceMedal medals;
};

}  // namespace ZD
