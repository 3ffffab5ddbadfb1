/*
 * Changes an enemy's level, skills or picture as its hit points fall. ChangeSpriteByHP and
 * KillSkillByHP each keep an index of the next entry in their list; a change takes at most one
 * step, and enabling undoes the steps taken and starts over. The two level actions keep no
 * progress and write to their enemy when played.
 */
#include "game/enemy/hits/hp_actions.h"

#include "engine/render/sprite.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<ChangeLevelAction> registeredLevel;
static const engine::Registered<ChangeSkillLevel> registeredSkill;
static const engine::Registered<ChangeSpriteByHP> registeredSprite;
static const engine::Registered<ChangeSpriteByHP2> registeredSprite2;
static const engine::Registered<KillSkillByHP> registeredKill;

void ChangeSpriteByHP::ChangeSpriteByHPData::Fields(engine::FieldList& f) {
  f("HPToChange", HPToChange)("ToSprite", ToSprite)("OnChanged", OnChanged);
}

static float ShareOf(const Enemy& enemy) { return enemy.CurrentHp() / enemy.HP(); }

void ChangeLevelAction::Fields(engine::FieldList& f) {
  f("Agent", Agent)("HpPercentToChange", HpPercentToChange)("ChangeTo", ChangeTo)("Play", &ChangeLevelAction::Play);
}
void ChangeLevelAction::OnCreated() {
  if (!Agent) Agent = object.GetInParents<Enemy>();
}
void ChangeLevelAction::Play() {
  if (ShareOf(*Agent) <= HpPercentToChange) Agent->Level = ChangeTo;
}

void ChangeSkillLevel::Fields(engine::FieldList& f) {
  f("Agent", Agent)("ChangeTo", ChangeTo)("Play", &ChangeSkillLevel::Play);
}
void ChangeSkillLevel::OnCreated() {
  if (!Agent) Agent = object.GetInParents<Enemy>();
}
void ChangeSkillLevel::Play() { Agent->SkillLevel = ChangeTo; }

void ChangeSpriteByHP::Fields(engine::FieldList& f) {
  f("Renderer", Renderer)("Data", Data)("OnHPChangedHandler", &ChangeSpriteByHP::OnHPChangedHandler);
}
void ChangeSpriteByHP::OnHPChangedHandler(float currentHp, float hp) {
  // Only the entry at index is looked at. With steps at 0.6 and 0.3, a hit from 1.0 down to 0.2
  // takes just the first; the second waits for the next change.
  if (index >= Data.size() || currentHp / hp > Data[index].HPToChange || !object.IsActiveInScene()) return;
  // Kept at the first step only, since later the renderer holds a step's picture.
  if (index == 0) whole = Renderer->picture;
  Renderer->picture = Data[index].ToSprite;
  OnStepTaken(Data[index++]);
}
void ChangeSpriteByHP::OnEnabled() {
  if (std::exchange(index, 0) > 0) Renderer->picture = whole;
}

void KillSkillByHP::KillSkillData::Fields(engine::FieldList& f) { f("HP", HP)("Skill", Skill); }
void KillSkillByHP::Fields(engine::FieldList& f) {
  f("Agent", Agent)("KillSkill", KillSkill)("OnHPChangedHandler", &KillSkillByHP::OnHPChangedHandler);
}
void KillSkillByHP::OnCreated() {
  if (!Agent) Agent = object.GetInParents<Enemy>();
}
// Walks back from the last one killed, so just the skills killed here may play again.
void KillSkillByHP::OnEnabled() {
  while (skill > 0) KillSkill[--skill].Skill->CanPlay = true;
}
void KillSkillByHP::OnHPChangedHandler() {
  if (skill < KillSkill.size() && ShareOf(*Agent) <= KillSkill[skill].HP) KillSkill[skill++].Skill->Kill();
}

}  // namespace ZD
