#include "engine/store/test_folder.h"
#include "game/app/test_online.h"
#include "game/online/pembrin_io.h"
#include "game/online/waiting_canvas_network.h"

namespace ZD {
namespace {

struct NoteRequest {
  static constexpr const char* NAME = "NOTE";
  using Answer = int;  // how many the server has
  std::string Text;
  void Fields(engine::FieldList& f) { f("Text", Text); }
};

constexpr const char* NOTES = R"(
  const { text } = await import('../frame/checks.js');
  const { Refusal } = await import('../frame/errors.js');
  kept.notes = [];
  const note = (player, { Text }) => {
    if (Text === 'never') throw new Refusal('no', 2003);
    if (Text === 'busy' && !kept.wasBusy) throw (kept.wasBusy = new Refusal('later', -1));
    if (Text === 'cut' && !kept.wasCut) return (kept.wasCut = true), server.cutConnections();
    if (Text === 'slow') return kept.later;
    return Text === 'odd' ? [] : kept.notes.push(Text);
  };
  kept.later = new Promise((done) => (kept.answer = done));
  server.answer('NOTE', { Text: text(9) }, note);
  server.answer('NOTE', { Text: text(9) }, (player, { Text }) => void kept.notes.push(`friend ${Text}`), { event: 'friend' });
  server.post('/note', { Text: text(9) }, note);
)";

struct Sending : testing::Test {
  Sending() { server.Run(NOTES); }
  std::string Notes() { return server.Run("return kept.notes.join()").AsText(); }

  TestServer server;
  std::string heard;
  OnAnswer<NoteRequest> success = [this](const int& count) { heard += "count " + std::to_string(count) + ";"; };
  OnError error = [this](const PembrinError& why) { heard += why.ToString() + ";"; };
};

TEST_F(Sending, ARequestEndsInItsAnswerOrItsError) {
  OnlineApp app(server);
  engine::ExpectComplaint("a message of the server");
  for (const char* text : {"\xff\xc0", "never", "odd"}) PembrinIO::SendMessage(NoteRequest{text}, success, error);
  EXPECT_EQ(heard, "");
  app.world.Frames(1);
  Connection::Current().Post("/note", {{"Text", "posted"}},
                             [&](const engine::WebAnswer& answer) { heard += answer.body; });
  app.world.Frames(1);
  EXPECT_EQ(std::exchange(heard, ""), "count 1;PembrinError(GIFTCODE_INVALID, no);PembrinError(Success, );2");

  app.SetServerDown(true);
  PembrinIO::SendMessageT(NoteRequest{"lost"}, success, error, 1, [&] { heard += "timed out;"; });
  app.world.Frames(90);
  EXPECT_EQ(heard, "PembrinError(NotLogin, );");
}

TEST_F(Sending, ALateAnswerCountsOnlyWhereTheTimeOutIsNoError) {
  OnlineApp app(server);
  LockStep::Current().isOn = false;
  engine::SetTimeScale(0);
  PembrinIO::SendMessageT(NoteRequest{"slow"}, success, error, 5, [&] { heard += "timed out;"; });
  PembrinIO::SendMessage(NoteRequest{"slow"}, 6, true, success, error);
  app.world.Frames(330);
  EXPECT_TRUE(WaitingCanvasNetwork::IsShow());
  app.world.Frames(60);
  EXPECT_FALSE(WaitingCanvasNetwork::IsShow());

  server.Run("kept.answer(7)");
  LockStep::Current().isOn = true;
  app.world.Frames(1);
  EXPECT_EQ(heard, "timed out;PembrinError(ServerDown, TimeOut);count 7;");
}

TEST_F(Sending, GuaranteedRequestsOutliveTheGameAndKeepTheirOrder) {
  engine::TestDataFolder folder;
  {
    OnlineApp app(server);
    app.SetServerDown(true);
    for (int number = 1; number <= 11; ++number)
      PembrinIO::SendMessageG(NoteRequest{number == 3 ? "never" : std::to_string(number)}, success, error);
    PembrinIO::SendRequestFriendFeature(MessageData::Of(NoteRequest{"12"}));
  }
  server.SetDown(false);
  OnlineApp app(server);
  app.world.Frames(60);
  EXPECT_EQ(Notes(), "1,2,4,5,6,7,8,9,10,11,friend 12");
  EXPECT_EQ(app.store.GetText("REQUEST_GUARANTEED_CACHED"), "{}");
  EXPECT_EQ(heard, "");
}

TEST_F(Sending, AGuaranteedRequestIsKeptUntilTheServerHasTakenIt) {
  OnlineApp app(server);
  PembrinIO::SendMessageG(NoteRequest{"cut"}, success, error);
  EXPECT_TRUE(app.Wait(6, [&] { return heard == "count 1;"; })) << heard;
  for (const char* text : {"busy", "next"}) {
    PembrinIO::SendMessageG(NoteRequest{text});
    app.world.Frames(5);
  }
  EXPECT_EQ(Notes(), "cut,busy,next");
}

}  // namespace
}  // namespace ZD
