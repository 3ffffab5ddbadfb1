// What the player did, on its way to the server: one event after the other, while the save may be uploaded.
#pragma once

#include <map>
#include <string>

#include "engine/core/fields.h"
#include "game/online/client/quiet_frame.h"

namespace ZD {

struct EventStreamData {
  std::string Event_Name;
  engine::Data Data;
  void Fields(engine::FieldList& f);
};

class EventStream {
 public:
  explicit EventStream(engine::World& world);
  static EventStream& Current() { return engine::World::Current().Part<EventStream>(); }

  void Add(std::string name, engine::Data values);
  static int DataEventCount();
  void UploadEventStream();  // the oldest; when it can't go, all are saved
  void ClearEventQueue();

 private:
  void SaveEventCached() const;

  std::map<int, EventStreamData> event_queue;  // by number
  QuietFrame OnStreamEventChange;
};

}  // namespace ZD
