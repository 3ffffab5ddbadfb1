/*
 * Finds a spot where nothing stands, by probing a square around each candidate. FirstFree gives
 * every spot the size, makes it look, and only then reads its answer. That answer is kept in the
 * spot and is as old as the last GetCollider, so it has to be asked anew before each use.
 */
#include "game/captains/skills/box_skill_minitowner.h"

#include "engine/physics/query.h"

namespace ZD {

static const engine::Registered<BoxSkillMinitowner> registered;

void BoxSkillMinitowner::Fields(engine::FieldList& f) { f("parent", parent)("index", index); }

BoxSkillMinitowner* BoxSkillMinitowner::FirstFree(const std::vector<engine::Ref<BoxSkillMinitowner>>& spots, float size,
                                                  engine::LayerMask layers) {
  BoxSkillMinitowner* best = nullptr;
  for (const auto& spot : spots) {
    spot->SetupSize(size);
    spot->GetCollider(layers);
    // The comparison is strict, so of two free spots with the same index the earlier in the list
    // wins.
    if (spot->IsEmptyCollider() && (!best || spot->Index() < best->Index())) best = spot.Get();
  }
  return best;
}

engine::Vec2 BoxSkillMinitowner::GetWordPosition() const {
  // With a parent, the spot's local offset is applied to that object's place, whatever the spot
  // itself hangs on.
  return parent ? parent->transform.ToWorld(transform.LocalPosition()) : transform.Position();
}

void BoxSkillMinitowner::GetCollider(engine::LayerMask layers) {
  isEmptyCollider = !engine::FirstInBox(GetWordPosition(), {sizeRadius, sizeRadius}, 0, layers);
}

}  // namespace ZD
