#include "game/online/cloud/event_stream.h"

#include "game/core/saved_record.h"
#include "game/online/cloud/device_key.h"
#include "game/online/pembrin_io.h"
#include "game/online/pembrin_observable.h"

namespace ZD {

namespace {

const Saved<int> EVENT_COUNT("DATA_EVENT_COUNT");
constexpr size_t MOST_WAITING = 200;  // all are saved at each new one, so the oldest give way
constexpr float TIMEOUT = 5;

using NumberedEvents = engine::Map<int, EventStreamData>;
const SavedRecord<NumberedEvents> CACHED(DeviceKey("EVENT_STREAM_CACHED"));

struct EventStreamRequest : EventStreamData {
  static constexpr const char* NAME = "EVENT_STREAM_REQUEST";
  std::string Event_ID;
  void Fields(engine::FieldList& f) { EventStreamData::Fields(f("Event_ID", Event_ID)); }
};

}  // namespace

void EventStreamData::Fields(engine::FieldList& f) { f("Event_Name", Event_Name)("Data", Data); }

EventStream::EventStream(engine::World& world) : OnStreamEventChange(world, [this] { UploadEventStream(); }) {
  const NumberedEvents saved = CACHED.Get();
  event_queue = {saved.begin(), saved.end()};
}

int EventStream::DataEventCount() { return EVENT_COUNT.Get(); }

void EventStream::Add(std::string name, engine::Data values) {
  EVENT_COUNT.Set(DataEventCount() + 1);
  event_queue[DataEventCount()] = {std::move(name), std::move(values)};
  if (event_queue.size() > MOST_WAITING) event_queue.erase(event_queue.begin());
  OnStreamEventChange.Signal();
}

void EventStream::UploadEventStream() {
  if (event_queue.empty()) return;
  if (!PembrinObservable::Current().LoginSuccess || !PembrinIO::IsLogined()) return SaveEventCached();
  const auto& [first, event] = *event_queue.begin();
  auto onSuccess = [this, number = first](const MessageResponse&) {
    event_queue.erase(number);
    SaveEventCached();
    OnStreamEventChange.Signal();
  };
  PembrinIO::SendMessageT(
      EventStreamRequest{event, std::to_string(first)}, onSuccess, [this](const PembrinError&) { SaveEventCached(); },
      TIMEOUT, [this] { SaveEventCached(); });
}

void EventStream::ClearEventQueue() {
  event_queue.clear();
  SaveEventCached();
}

void EventStream::SaveEventCached() const {
  NumberedEvents saved;
  for (const auto& [number, event] : event_queue) saved.Set(number, event);
  CACHED.Set(saved);
}

}  // namespace ZD
