/*
 * Keeps the world's list of dangers, which join when enabled and are dropped only when the list is
 * next used.
 */
#include "game/enemy/zones/danger_sign.h"

#include "engine/core/world.h"

namespace ZD {

static const engine::Registered<DangerSign> registered;

void DangerSign::Fields(engine::FieldList& f) { f("round", round); }
void DangerSign::OnEnabled() { Dangers::Current().Add(*this); }

Dangers& Dangers::Current() { return engine::World::Current().Part<Dangers>(); }

void Dangers::Add(engine::Component& danger) {
  // Taking out an earlier entry of the same danger keeps one that is enabled again from being
  // listed twice.
  std::erase_if(shown, [&](const auto& other) { return !other || other == &danger; });
  shown.push_back(danger);
}

const std::vector<engine::Ref<engine::Component>>& Dangers::Shown() {
  std::erase_if(shown, [](const auto& danger) { return !danger || !danger->IsRunning(); });
  return shown;
}

}  // namespace ZD
