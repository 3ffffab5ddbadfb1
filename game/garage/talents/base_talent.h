// What a level of a talent does: to the vehicle when a battle begins, to the totals at home, or as a value that another
// feature reads. The kinds have no state.
#pragma once

#include <optional>

#include "game/data/ids/talent_ids.h"

namespace ZD {

class BaseTank;
struct BaseAttribute;

class BaseTalent {
 public:
  static const BaseTalent* Of(ETalentType type);  // none for a number that is no talent

  virtual void Excute(BaseTank& /*baseTank*/, int /*levelTalent*/) const {}
  virtual std::optional<BaseAttribute> GetBaseAttribute(int levelTalent) const;
  virtual float GetValue(int /*levelTalent*/) const { return 0; }

  explicit constexpr BaseTalent(ETalentType type) : type(type) {}

 protected:
  ~BaseTalent() = default;
  float ValueAt(int level) const;  // of the table

 private:
  ETalentType type;
};

}  // namespace ZD
