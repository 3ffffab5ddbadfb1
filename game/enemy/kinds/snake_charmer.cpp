/*
 * Switches other enemies' snakes between two timed phases. Init collects the snakes, and enabling
 * starts Charm, an endless loop that lets them hide for IdleTime and then holds them up for
 * AngryTime. The hold is a flag on each snake, so death and disabling must both run EndEffect, or
 * the snakes could not hide after the charmer is gone.
 */
#include "game/enemy/kinds/snake_charmer.h"

#include "engine/anim/animator.h"
#include "engine/time/routine.h"
#include "game/enemy/weapons/patterns/snake_bite.h"

namespace ZD {

static const engine::Registered<SnakeCharmer> registered;

void AOEEnemyControllerUnit::Fields(engine::FieldList& f) {
  Enemy::Fields(f);
  f("InEffectEnemy", InEffectEnemy);
}

void SnakeCharmer::Fields(engine::FieldList& f) {
  AOEEnemyControllerUnit::Fields(f);
  f.Required("anim", anim)("animBoolTrigger", animBoolTrigger)("IdleTime", IdleTime)("AngryTime", AngryTime);
}

void SnakeCharmer::Init() {
  Enemy::Init();
  // Emptied first, so that a repeated Init doesn't list a snake twice.
  Snakes.clear();
  for (const auto& enemy : InEffectEnemy)
    if (SnakeBite* snake = enemy ? enemy->object.GetInChildren<SnakeBite>(true) : nullptr) Snakes.emplace_back(snake);
}

void SnakeCharmer::OnEnabled() {
  Enemy::OnEnabled();
  Run(Charm());
}

void SnakeCharmer::OnDisabled() {
  Enemy::OnDisabled();
  EndEffect();
}

void SnakeCharmer::Die() {
  Enemy::Die();
  // The loop has to stop first: if it went on, its next DoEffect would hold the snakes up again
  // after his death.
  StopRoutines();
  EndEffect();
}

engine::Routine SnakeCharmer::Charm() {
  while (true) {
    EndEffect();
    anim->Set(animBoolTrigger, 0);
    co_await engine::Seconds(IdleTime);
    DoEffect();
    anim->Set(animBoolTrigger, 1);
    co_await engine::Seconds(AngryTime);
  }
}

void SnakeCharmer::DoEffect() {
  for (const auto& snake : Snakes) {
    if (!snake) continue;
    snake->canDeactive = false;
    // Snakes that aren't active in the scene are held too, but don't strike.
    if (snake->object.IsActiveInScene()) snake->Shot();
  }
}

void SnakeCharmer::EndEffect() {
  for (const auto& snake : Snakes)
    if (snake) snake->canDeactive = true;
}

}  // namespace ZD
