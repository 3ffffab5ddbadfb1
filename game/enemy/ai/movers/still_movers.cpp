// Movers of those who stay where they are, or are moved by something else.
#include "game/units/base_mover.h"
#include "game/units/game_unit.h"

namespace ZD {
namespace {

// Never answers: who sends it somewhere waits for ever.
struct DontMover : BaseMover {
  void Go(const engine::Vec3& /*position*/) override {}
  void Stop() override {}
  void Pause() override {}
  void Resume() override {}
};
const engine::Registered<DontMover> silent;

// Says at once that it has arrived.
struct MoverFakeQuorr : DontMover {
  void Go(const engine::Vec3& /*position*/) override { Stop(); }
  void Stop() override { OnDone.Raise(*Owner); }
  void Pause() override { Stop(); }
};
const engine::Registered<MoverFakeQuorr> answering;

}  // namespace
}  // namespace ZD
