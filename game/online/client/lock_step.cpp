#include "game/online/client/lock_step.h"

#include "engine/net/room_client.h"
#include "game/online/client/connection.h"
#include "game/online/client/own_server.h"

namespace ZD {

static constexpr double PATIENCE = 30;  // seconds

LockStep::LockStep(engine::World& world) {
  world.At(engine::EPhase::Input, [this] {
    if (isOn) AwaitServer();
  });
}

// The server answers in order, and refuses what it doesn't know: behind that refusal nothing is under way.
void LockStep::AwaitServer() {
  Connection& connection = Connection::Current();
  OwnServer::Current().AwaitAddress(PATIENCE);
  engine::World::Current().Part<engine::Web>().AwaitAnswers();
  if (connection.Socket()) connection.Socket()->AwaitAnswers(PATIENCE);
  while (connection.Socket() && connection.Socket()->Emitted() != settled &&
         connection.Emit("anything more?", {}, [](const engine::Data&) {})) {
    settled = connection.Socket()->Emitted();
    connection.Socket()->AwaitAnswers(PATIENCE);
  }
  engine::RoomClient::AwaitAll(PATIENCE);
}

}  // namespace ZD
