// Which template shows each strike on an enemy and each debuff on the vehicle, and where it sits on units that are not
// of a soldier's size.
#pragma once

#include <string>
#include <vector>

#include "engine/core/object.h"
#include "game/data/tables/table.h"

namespace ZD {

enum class EFxSkillType { FLAME_STRIKE_DEFAULT, ICE_STRIKE_DEFAULT, SHOCK_STRIKE_DEFAULT, POISON_STRILE_DEFAULT };
enum class EFxDebuff { POISON_FX };

struct FxSkill {
  EFxSkillType type{};
  std::string effect;  // path of the template
  void Fields(engine::FieldList& f);
};
struct FxDebuff {
  EFxDebuff type{};
  std::string effect;
  void Fields(engine::FieldList& f);
};

class DataFxSkill {
 public:
  // None for a kind without a template.
  engine::Object* GetFx(EFxSkillType type) const;
  engine::Object* GetFxDebuff(EFxDebuff type) const;

  void Fields(engine::FieldList& f);
  void Init() const;  // complains unless each kind is listed once

 private:
  std::vector<FxSkill> fxSkills;
  std::vector<FxDebuff> fxDebuff;
};

namespace Tables {
extern Table<DataFxSkill> dataFx;
}

// On a unit's template: another look, place or size for one strike.
class FxSkillMarker : public engine::Component {
 public:
  EFxSkillType type;
  engine::Vec2 position, scale{1, 1};
  void Fields(engine::FieldList& f) override;

 protected:
  explicit FxSkillMarker(EFxSkillType usual) : type(usual) {}
};
struct FxSkill_FlameStrike : FxSkillMarker {
  static constexpr auto USUAL = EFxSkillType::FLAME_STRIKE_DEFAULT;
  FxSkill_FlameStrike() : FxSkillMarker(USUAL) {}
};
struct FxSkill_IceStrike : FxSkillMarker {
  static constexpr auto USUAL = EFxSkillType::ICE_STRIKE_DEFAULT;
  FxSkill_IceStrike() : FxSkillMarker(USUAL) {}
};
struct FxSkil_ShockStrike : FxSkillMarker {
  static constexpr auto USUAL = EFxSkillType::SHOCK_STRIKE_DEFAULT;
  FxSkil_ShockStrike() : FxSkillMarker(USUAL) {}
};
struct FxSkill_PoisonStrike : FxSkillMarker {
  static constexpr auto USUAL = EFxSkillType::POISON_STRILE_DEFAULT;
  FxSkill_PoisonStrike() : FxSkillMarker(USUAL) {}
};

}  // namespace ZD
