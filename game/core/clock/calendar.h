// What time it is for the device and for the server, when the next day begins on either, and how long the player was
// away.
#pragma once

#include "engine/core/event.h"
#include "engine/time/date.h"

namespace ZD {

class Calendar {
 public:
  engine::Date Now() const { return engine::LocalNow(); }
  engine::Date UTCNow() const { return engine::UtcNow(); }
  // The server's, from a login on: before, IsLoginServerSuccess says that nobody may trust it.
  engine::Date UTCNowServer() const;
  static bool IsLoginServerSuccess();  // the player's data here is that of the server
  bool testTimeServer = false;         // for testers: the device's time stands for the server's

  engine::Date NextDayUTC, NextDayServer;
  bool IsNewDays = false;       // the device's day is another one than at the last start
  bool IsNewDayServer = false;  // the server's day is another one than at the last login
  engine::Date LastTimeUTCPlay;
  engine::TimeSpan totalTimeFromLastLogin;            // since the game last ran here, by the device's clock
  double TotalTimeOffline_Server = 0;                 // seconds since the last login, by the server's
  engine::Event<> OnChangeDays, OnChangeDays_Server;  // while the game runs

 protected:
  void LoadDeviceDay();
  void SetServerTime(engine::Date now) { utcNowServer = now; }
  void CompareWithLastLogin();
  void AdvanceServerTime(float seconds) { utcNowServer = utcNowServer + engine::TimeSpan::FromSeconds(seconds); }
  void CheckNextDaysRuntime();
  void SaveDays() const;
  void SaveLoginServer() const;

 private:
  engine::Date utcNowServer;
};

}  // namespace ZD
