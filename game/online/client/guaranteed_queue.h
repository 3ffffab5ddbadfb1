// Requests that must reach the server, in their order. Each stays in the save until it is answered or refused for good.
#pragma once

#include <map>

#include "game/online/client/quiet_frame.h"
#include "game/online/messages.h"

namespace ZD {

class GuaranteedQueue {
 public:
  explicit GuaranteedQueue(engine::World& world);
  static GuaranteedQueue& Current() { return engine::World::Current().Part<GuaranteedQueue>(); }

  void Add(Exchange exchange);
  void AddForFriends(MessageData envelope);
  void QueueRequest(bool allow);  // whether what waits may go out, one after the other
  void OnDisconnect();

 private:
  struct Entry {
    Exchange exchange;
    bool isForFriends = false;
    bool isUnderWay = false;
  };
  void Enqueue(Entry entry);
  void UploadRequestQueue();
  void Send(int number, Entry& entry);
  void OnAnswer(int number, const MessageResponse& response);
  void Load();
  void Save() const;

  std::map<int, Entry> entries;
  QuietFrame OnDataChange;
  bool isAllowed = false;
};

}  // namespace ZD
