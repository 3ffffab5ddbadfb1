#include "game/garage/equipment/label_substats.h"

#include "engine/core/object.h"
#include "engine/ui/label.h"

namespace ZD {

static const engine::Registered<LabelSubstats> registered;

void LabelSubstats::Fields(engine::FieldList& f) {
  f("textDesc", textDesc)("iconLock", iconLock)("iconUnlock", iconUnlock);
}

void LabelSubstats::SetDesc(std::string_view markup) { textDesc->SetMarkup(markup); }

void LabelSubstats::SetLock(bool isLock) {
  iconLock->SetActive(isLock);
  iconUnlock->SetActive(!isLock);
}

}  // namespace ZD
