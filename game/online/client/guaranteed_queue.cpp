/*
 * Numbers the requests, saves them and sends them until an answer settles them. Add sends what
 * waits at once when the player is logged in; otherwise requests wait for OnDataChange, whose
 * callback sends just the first entry. An answer that removes an entry signals again, and so the
 * queue empties one by one. The map's order is the order of sending, and Save follows when an
 * entry comes or goes.
 */
#include "game/online/client/guaranteed_queue.h"

#include "engine/time/format.h"
#include "game/core/saved.h"
#include "game/online/client/connection.h"
#include "game/online/cloud/device_key.h"
#include "game/online/pembrin_io.h"

namespace ZD {

static const Saved<std::string> CACHED(DeviceKey("REQUEST_GUARANTEED_CACHED"));
static const Saved<int> COUNT(DeviceKey("REQUEST_GUARANTEED_COUNT"));

GuaranteedQueue::GuaranteedQueue(engine::World& world) : OnDataChange(world, [this] { UploadRequestQueue(); }) {
  Load();
}

void GuaranteedQueue::Add(Exchange exchange) {
  // The callbacks aren't queued here, so this caller gets no answer when the request goes out
  // later.
  if (!PembrinIO::IsLogined()) return Enqueue({{std::move(exchange.envelope)}});
  Enqueue({std::move(exchange)});
  for (auto& [number, entry] : entries) Send(number, entry);  // older ones first, or an older name could win
}

void GuaranteedQueue::AddForFriends(MessageData envelope) { Enqueue({{std::move(envelope)}, true}); }

void GuaranteedQueue::QueueRequest(bool allow) {
  isAllowed = allow;
  OnDataChange.Signal();
}

void GuaranteedQueue::OnDisconnect() {
  for (auto& [number, entry] : entries) entry.isUnderWay = false;
}

void GuaranteedQueue::Enqueue(Entry entry) {
  // A new number has to lie above those waiting, or the request would overtake them. With a count
  // of 7 and entries 5 and 9, the next is 10; with an empty queue it is 8.
  int number = std::max(COUNT.Get(), entries.empty() ? 0 : entries.rbegin()->first);
  if (number == std::numeric_limits<int>::max()) number = 0;  // only a damaged count gets there
  do ++number;
  while (entries.contains(number));
  COUNT.Set(number);
  entries.emplace(number, std::move(entry));
  Save();
}

void GuaranteedQueue::UploadRequestQueue() {
  if (isAllowed && PembrinIO::IsLogined() && !entries.empty()) Send(entries.begin()->first, entries.begin()->second);
}

void GuaranteedQueue::Send(int number, Entry& entry) {
  if (entry.isUnderWay) return;
  const MessageData& envelope = entry.exchange.envelope;
  // It keeps the number and not the entry, which OnAnswer looks up again when the answer comes.
  auto take = [this, number, isBare = entry.isForFriends](const engine::Data& sent) {
    MessageResponse response;
    // A friend answer without "Error" isn't read, and the response keeps its defaults.
    if (!isBare || sent.Find("Error")) ReadMessage(sent, response);
    OnAnswer(number, response);
  };
  // If Emit returns false, the entry isn't under way and can be tried again.
  entry.isUnderWay = entry.isForFriends ? Connection::Current().Emit("friend", envelope.Body, take)
                                        : Connection::Current().Emit("msg", engine::WriteValue(envelope), take);
}

void GuaranteedQueue::OnAnswer(int number, const MessageResponse& response) {
  Entry& entry = entries.at(number);
  // The callbacks are taken out and the envelope stays. So they run once at most, even if the
  // request is sent again, and they outlive the entry erased below.
  const Exchange exchange = std::exchange(entry.exchange, {entry.exchange.envelope});
  entry.isUnderWay = false;
  const PembrinErrorCode code = response.Error.Error;
  // ServerDown and NotLogin say nothing about the request itself, so it stays for another try.
  // Another error is final, and the entry goes as after a success.
  if (response.IsSuccess() || (code != PembrinErrorCode::ServerDown && code != PembrinErrorCode::NotLogin)) {
    entries.erase(number);
    Save();
    OnDataChange.Signal();
  }
  response.IsSuccess() ? exchange.success(response) : exchange.error(response.Error);
}

void GuaranteedQueue::Load() {
  engine::Data saved;
  if (!CACHED.Get().empty() && !engine::ParseJson(CACHED.Get(), saved)) CACHED.SetAside();
  // The map sorts by number, so 9 comes before 10 whatever the order in the saved text.
  for (const auto& [number, envelope] : saved.AsObject()) {
    Entry entry{.isForFriends = envelope["Route"].AsText() == "friend"};
    if (ReadMessage(envelope, entry.exchange.envelope))
      entries.emplace(static_cast<int>(engine::ParseInt(number).value_or(0)), std::move(entry));
  }
}

void GuaranteedQueue::Save() const {
  engine::Data::Members saved;
  for (const auto& [number, entry] : entries) {
    saved.emplace_back(std::to_string(number), engine::WriteValue(entry.exchange.envelope));
    if (entry.isForFriends) saved.back().second.Set("Route", "friend");
  }
  CACHED.Set(engine::ToJson(engine::Data(std::move(saved))));
}

}  // namespace ZD
