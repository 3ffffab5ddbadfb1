/*
 * Sorts the texts of a connection on the network thread and queues what concerns the game. Pings
 * are answered on the spot, an opening sets the silence limit, and other texts are parsed into
 * packets, where a spoiled one becomes an Unreadable packet. The packets and their byte count wait
 * under one mutex until the game's thread takes the whole queue at once.
 */
#include "engine/net/socket_io_packets.h"

#include <algorithm>
#include <charconv>
#include <utility>

namespace engine {

using EKind = SocketIoPacket::EKind;

// A game in the background takes nothing: beyond this its connection ends, and it makes a new one when it is back.
static constexpr size_t MOST_WAITING_BYTES = 16 * 1024 * 1024;

std::vector<SocketIoPacket> SocketIoInbox::Take() {
  std::lock_guard lock(mutex);
  waitingBytes = 0;
  return std::exchange(waiting, {});
}

bool SocketIoInbox::AwaitPacket(std::chrono::steady_clock::time_point latest) {
  std::unique_lock lock(mutex);
  return arrived.wait_until(lock, latest, [this] { return !waiting.empty(); });
}

void SocketIoInbox::OnText(WebSocket::Line& line, std::string_view text) {
  if (text == "2") return line.Send("3");
  if (text == "1") return line.Cut("the server has closed");
  if (text.starts_with('0')) return OnOpened(line, text.substr(1));
  if (!Keep(Read(text), text.size())) line.Cut("too much has piled up");
}

void SocketIoInbox::OnClosed(const std::string& why) { Keep({.kind = EKind::Closed, .values = why}, 0); }

void SocketIoInbox::OnOpened(WebSocket::Line& line, std::string_view json) {
  Data terms;
  if (!ParseJson(json, terms)) return void(Keep({}, json.size()));
  // Without terms from the server, 25000 + 20000 milliseconds make 45 seconds. The clamp keeps odd
  // terms from ending the line at once or leaving it open for hours.
  const double milliseconds = terms["pingInterval"].AsNumber(25000) + terms["pingTimeout"].AsNumber(20000);
  line.AllowSilence(std::clamp(milliseconds / 1000, 0.05, 300.0));
  Keep({.kind = EKind::Opened, .values = line.Identity()}, json.size());
}

// "4", the kind, the namespace, the request's number, JSON.
SocketIoPacket SocketIoInbox::Read(std::string_view text) const {
  if (text.size() < 2 || text[0] != '4' || text[1] < '0' || text[1] > '4') return {};
  // With the prefix "/rooms,", the text 42/rooms,1["ask",5] gives an Event, the number 1 and the
  // values ["ask",5].
  SocketIoPacket packet{static_cast<EKind>(text[1] - '0')};
  text.remove_prefix(2);
  if (prefix.empty() ? text.starts_with('/') : !text.starts_with(prefix)) return {};
  text.remove_prefix(prefix.size());
  // Without digits, or with a number too large for an int, `number` stays -1. Digits that overflow
  // are still skipped, so the JSON behind them is read.
  text.remove_prefix(std::from_chars(text.data(), text.data() + text.size(), packet.number).ptr - text.data());
  if (!text.empty() && !ParseJson(text, packet.values)) return {};

  const Data::List& list = packet.values.AsList();
  if (packet.kind == EKind::Event && (list.empty() || !list[0].IsText())) return {};
  if (packet.kind == EKind::Acknowledgement && !packet.values.IsList()) return {};
  return packet;
}

bool SocketIoInbox::Keep(SocketIoPacket packet, size_t bytes) {
  std::lock_guard lock(mutex);
  waiting.push_back(std::move(packet));
  arrived.notify_one();
  // The packet's own size counts too, so that a flood of tiny texts also reaches the limit. The
  // packet that exceeds it is still queued.
  return (waitingBytes += bytes + sizeof packet) <= MOST_WAITING_BYTES;
}

}  // namespace engine
