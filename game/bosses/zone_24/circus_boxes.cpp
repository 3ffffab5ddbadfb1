/*
 * Watches three boxes and accepts them one by one in the order of the list box. Hits fill a box
 * until it sets maxLight; the controller polls that flag in OnFrame, where Watch either accepts
 * the box or has it drained. NumActive is the state of the whole puzzle: it says whose turn it is
 * and, at 3, that it is solved.
 */
#include "game/bosses/zone_24/circus_boxes.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<CircusBoxPuzzle> registeredBox;
static const engine::Registered<CircusBoxController> registered;

static constexpr int BOXES = 3;

// --- A box

void CircusBoxPuzzle::Fields(engine::FieldList& f) {
  UnitDecore::Fields(f);
  f.Required("iconInBoard", iconInBoard).Required("lightnessRenderer", lightnessRenderer).Required("Anim", Anim);
  f("hitCheck", hitCheck)("timeBeforeReturn", timeBeforeReturn)("maxTimeRecord", maxTimeRecord);
}

void CircusBoxPuzzle::OnEnabled() {
  UnitDecore::OnEnabled();
  ShowHits();
}

// The base class isn't called, so a hit costs no health here. Damage of 2 or less doesn't count.
void CircusBoxPuzzle::TakeDamage(float value, bool /*needCalculateReduceDamage*/) {
  if (!object.IsActiveInScene() || !IsAlive() || value <= 2) return;
  ++hits;
  ShowHits();
  if (hits >= hitCheck) SetLit(true);
}

// Watch calls this in every frame while a wrong box is lit; without the check a new drain would
// start each time and they would all count down together.
void CircusBoxPuzzle::RemoveHit() {
  if (drain.IsDone()) drain = Run(Drain());
}

engine::Routine CircusBoxPuzzle::Drain() {
  co_await engine::Seconds(timeBeforeReturn);
  while (hits > 0) {
    // 3 seconds over 15 hits make 0.2 for each, so a box with 5 hits is dark after 1 second. It
    // stays lit and can't be hit until the last one is gone.
    co_await engine::Seconds(maxTimeRecord / static_cast<float>(hitCheck));
    --hits;
    ShowHits();
  }
  SetLit(false);
}

// 6 of 15 hits give an alpha of 0.4. hitCheck must be above 0, as Drain divides by it too.
void CircusBoxPuzzle::ShowHits() {
  lightnessRenderer->color = {.a = std::min(1.0f, static_cast<float>(hits) / static_cast<float>(hitCheck))};
}

void CircusBoxPuzzle::SetLit(bool lit) {
  maxLight = lit;
  Anim->Set("Done", lit);
  HitCollider2D->SetEnabled(!lit);
}

// --- The board

void CircusBoxController::Fields(engine::FieldList& f) {
  f.Required("box", box).Required("pointInBroad", pointInBroad).Required("lightFight", lightFight);
  f("tutorial", tutorial)("listArrow", listArrow)("EffectRight", EffectRight)("fxScale", fxScale)("OnActive", OnActive);
  f("RightCase", &CircusBoxController::RightCase)("FaildCase", &CircusBoxController::FaildCase);
}

void CircusBoxController::OnStarted() {
  LoadEntity();
  // A copy, so that Accept can take a box out of the watch without upsetting the order in box.
  listThungDung = box;
  ShowArrows();
}

void CircusBoxController::LoadEntity() {
  for (size_t i = 0; i < box.size(); ++i)
    box[i]->iconInBoard->transform.SetPosition(pointInBroad.at(i)->transform.Position());
}

void CircusBoxController::OnFrame() {
  for (int turn = 0; turn < BOXES; ++turn) Watch(turn);
  if (NumActive == BOXES) RightCase();
}

void CircusBoxController::Watch(int turn) {
  // NumActive is checked at each step because Accept raises it and may erase from this very list;
  // the loop has to end there.
  for (size_t i = 0; i < listThungDung.size() && NumActive == turn; ++i) {
    CircusBoxPuzzle& watched = *listThungDung[i];
    if (!watched.maxLight) continue;
    if (&watched == box.at(turn).Get())
      Accept(turn);
    else if (turn < BOXES - 1)
      watched.RemoveHit();
  }
}

void CircusBoxController::Accept(int turn) {
  engine::Object& lamp = *lightFight.at(turn);
  lamp.SetActive(true);
  NumActive = turn + 1;
  // Only the flag goes, so that Watch passes over the box from now on; animation and collider stay
  // as SetLit left them.
  box[turn]->maxLight = false;
  if (turn == 0) std::erase(listThungDung, box[0]);
  if (tutorial && NumActive < BOXES) listArrow.at(0)->transform.Move({0.85f, 0});
  ShowArrows();
  SpawnFx(box[turn]->transform.Position());
  SpawnFx(lamp.transform.Position());
}

void CircusBoxController::ShowArrows() {
  // Arrow 0 belongs to the board, so the box whose turn it is has arrow NumActive + 1: at the
  // start arrows 0 and 1 show, after the first box 0 and 2.
  for (int i = 0; i < std::ssize(listArrow); ++i)
    listArrow[i]->SetActive(tutorial && NumActive < BOXES && (i == 0 || i == NumActive + 1));
}

void CircusBoxController::SpawnFx(const engine::Vec3& place) {
  if (EffectRight) Utils::Spawn(*EffectRight, place).transform.SetScale(fxScale);
}

void CircusBoxController::RightCase() {
  active = true;
  OnActive.Raise();
}

void CircusBoxController::FaildCase() {
  for (const auto& watched : listThungDung) watched->RemoveHit();
  for (const auto& lamp : lightFight) lamp->SetActive(false);
  NumActive = 0;
  active = false;
}

}  // namespace ZD
