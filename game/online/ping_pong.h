// Watchdogs of a room that sends its state every second while a match runs. They send nothing themselves, and count
// real time, so a paused battle doesn't slow them.
#pragma once

#include <functional>

#include "engine/time/timer.h"

namespace ZD {

class PingPong {
 public:
  PingPong(float pingInterval, int pingMaxRetries) : _pingInterval(pingInterval), _pingMaxRetries(pingMaxRetries) {}
  virtual ~PingPong() { Dispose(); }
  PingPong(const PingPong&) = delete;

  void OnPong() { _pingCount = 0; }  // the room has spoken
  void Dispose() { _pingDisposable.Stop(); }
  std::function<void()> OnTimeOut;  // it may destroy the watchdog

 protected:
  void Start();
  virtual void OnSilence(int ticks, bool isLimit) = 0;

 private:
  float _pingInterval;
  int _pingMaxRetries, _pingCount = 0;
  engine::Timer _pingDisposable;
};

// Gives up sooner on a device without a network.
class PingPongHandle final : public PingPong {
 public:
  using PingPong::PingPong;
  void SetUp(std::function<void()> leaveRoom);

 private:
  void OnSilence(int ticks, bool isLimit) override;
  std::function<void()> leave;
};

// Says nothing while the room's connection is closed: that is being looked after already.
class PingPongWB final : public PingPong {
 public:
  using PingPong::PingPong;
  void SetUp(std::function<bool()> isRoomOpen);

 private:
  void OnSilence(int ticks, bool isLimit) override;
  std::function<bool()> isOpen;
};

}  // namespace ZD
