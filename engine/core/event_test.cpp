/*
 * Checks the order, removal and failure of event handlers, then messages with their own listeners
 * and the text logged for an empty reference. Listeners append what they get to the shared
 * `heard`, so one string shows who ran, with what and in which order. The fixture's Raise hands
 * that string back and empties it, while the message test sends directly and so gathers
 * everything.
 */
#include "engine/core/event.h"

#include <gtest/gtest.h>

#include "engine/core/bus.h"
#include "engine/core/log.h"
#include "engine/core/world.h"

namespace engine {
namespace {

std::string heard;

struct Listener : Component {
  Event<int>* event = nullptr;
  void Hear(int value) { heard += object.Name() + std::to_string(value) + " "; }
  void HearNothing() { heard += object.Name() + " "; }
  void Leave(int) {
    heard += "leave ";
    event->Remove(this, &Listener::Hear);
    event->Add(this, &Listener::HearNothing);
  }
  void Fail(int) { throw std::runtime_error("deaf"); }
  void End(int) { object.Destroy(); }
  void HearListener(Listener& other) { heard += "from " + other.object.Name() + " "; }
  void HearText(const std::string& text) { heard += text + " "; }
};

class EventTest : public testing::Test {
 protected:
  void SetUp() override { heard.clear(); }
  std::string Raise(int value) {
    event.Raise(value);
    return std::exchange(heard, {});
  }
  World world;
  Event<int> event;
  Listener& a = world.Create("a").Add<Listener>();
  Listener& b = world.Create("b").Add<Listener>();
};

TEST_F(EventTest, HandlersRunInTheOrderAddedAlsoWhileSwitchedOff) {
  event.Add(&b, &Listener::Hear);
  event.Add(&a, &Listener::Hear);
  event.Add(&b, &Listener::Hear);
  b.object.SetActive(false);
  EXPECT_EQ(Raise(1), "b1 a1 b1 ");
  event.Remove(&b, &Listener::Hear);
  EXPECT_EQ(Raise(2), "a2 b2 ") << "removing takes one away";
  // Nothing removes the handler here; the raise skips it because its object is gone.
  a.object.Destroy();
  EXPECT_EQ(Raise(3), "b3 ");
  event.RemoveAll(&b);
  // The list still holds a's dead handler, which HasHandlers doesn't count.
  EXPECT_FALSE(event.HasHandlers());
}

TEST_F(EventTest, RaisingWalksASnapshot) {
  a.event = &event;
  event.Add(&a, &Listener::Leave);
  event.Add(&a, &Listener::Hear);
  EXPECT_EQ(Raise(1), "leave a1 ") << "one removed meanwhile still runs, one added waits";
  // Leave finds no Hear to remove this time and adds HearNothing once more, which waits for a
  // third raise, so "a " appears once.
  EXPECT_EQ(Raise(2), "leave a ");
}

TEST_F(EventTest, AHandlerThatFailsOrEndsAnotherStopsNobodyElse) {
  std::string complaint;
  LogListener listener([&](ELog, std::string_view text) { complaint = text; });
  event.Add(&a, &Listener::Fail);
  event.Add(&a, &Listener::End);
  event.Add(&a, &Listener::Hear);
  event.Add(&b, &Listener::Hear);
  // The failure is logged and the raise goes on; End then destroys a, so a's Hear is skipped and
  // only b is heard.
  EXPECT_EQ(Raise(1), "b1 ");
  EXPECT_EQ(complaint, "a:Listener: deaf");
}

constexpr Message<int> Count{"Count"};
constexpr Message<Listener&> Greeting{"Greeting"};
constexpr Message<std::string> Word{"Word"};
constexpr Message<> Bell{"Bell"};

TEST_F(EventTest, AMessageBringsItsValueToItsOwnListeners) {
  EXPECT_FALSE(Count.HasListeners());
  // Removing a listener that was never added must do no harm.
  Count.Unlisten(&a, &Listener::Hear);
  Count.Listen(&a, &Listener::Hear);
  Count.Listen(&b, &Listener::HearNothing);
  Greeting.Listen(&a, &Listener::HearListener);
  Word.Listen(&a, &Listener::HearText);
  Bell.Listen(&a, &Listener::HearNothing);
  Count.Send(3);
  Greeting.Send(b);
  Word.Send("text");
  Bell.Send();
  Count.Unlisten(&a, &Listener::Hear);
  Count.Send(4);
  EXPECT_EQ(heard, "a3 b from b text a b ");
}

TEST_F(EventTest, TheUseOfAnEmptyReferenceNamesItsFieldAndClass) {
  struct Caller : Component {
    Ref<Listener> partner;
    // Gives the empty reference the name that the expected complaint shows.
    void Fields(FieldList& f) override { f("partner", partner); }
    void Call() { partner->HearNothing(); }
  };
  std::string complaint;
  LogListener listener([&](ELog, std::string_view text) { complaint = text; });
  event.Add(&a.object.Add<Caller>(), &Caller::Call);
  Raise(1);
  EXPECT_EQ(complaint, "a:Caller.partner: used a reference to nothing: Listener");
}

}  // namespace
}  // namespace engine
