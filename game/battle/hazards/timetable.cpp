/*
 * Keeps a line running: a warning, then a train from the pool, over and over. Each train starts
 * its own run when it is enabled and despawns itself at the end.
 */
#include "game/battle/hazards/timetable.h"

#include "engine/core/object.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<TrainMoveMB24> registeredTrain;
static const engine::Registered<Timetable> registered;

void TrainMoveMB24::Fields(engine::FieldList& f) {
  f("distace", distace)("speed", speed)("animationCurve", animationCurve);
}

void TrainMoveMB24::OnEnabled() {
  if (!run.IsDone()) return;  // only its parent was hidden
  const engine::Vec3 pointStart = transform.LocalPosition();
  run = engine::MoveLocalTo(transform, pointStart - engine::Vec3(0, distace, 0), engine::AtSpeed(speed))
            .Ease(animationCurve)
            .OnComplete({this, [this] { Utils::Despawn(object); }});
}

void Timetable::Fields(engine::FieldList& f) {
  f.Required("train", train)("reach", reach)("firstDelay", firstDelay)("interval", interval);
  f("warningTime", warningTime)("OnWarning", OnWarning)("OnDeparture", OnDeparture)("Begin", &Timetable::Begin);
}

void Timetable::Begin() {
  // A second Begin while the service runs is ignored, or two services would send trains down one
  // line.
  if (service.IsDone()) service = Run(Keep());
}

engine::Routine Timetable::Keep() {
  co_await engine::Seconds(firstDelay);
  while (true) {
    OnWarning.Raise();
    co_await engine::Seconds(warningTime);
    Utils::Spawn(*train, transform.ToWorld({0, reach}), transform.Angle(), &object);
    OnDeparture.Raise();
    // The warning time is part of the interval: with the defaults warnings come at 0, 7 and 14 s,
    // trains at 2, 9 and 16 s.
    co_await engine::Seconds(interval - warningTime);
  }
}

}  // namespace ZD
