// A device for tests: it is online, keeps what is reported to it, and has a player who sits through its ads and pays.
#pragma once

#include <map>

#include "engine/device/analytics.h"
#include "engine/device/notifications.h"
#include "engine/device/service.h"
#include "engine/device/test_device.h"
#include "engine/ui/driver.h"

namespace ZD {

// Made after the world and before the game starts.
class TestServices {
 public:
  using Lines = std::vector<std::string>;

  // Read anew at each IsOnline call, so a test can cut the connection midway.
  bool isOnline = true;
  Lines events, attributions;  // their names
  // Keyed by name: a repeated event overwrites its parameters here, while `events` gets one more
  // entry.
  std::map<std::string, engine::Data> parameters, properties;
  Lines links;  // that were opened

  // Three of the four services keep a reference to this object, so it has to outlive their use.
  TestServices() {
    engine::SetService<engine::Device>(std::make_unique<Device>(*this));
    engine::SetService<engine::Analytics>(std::make_unique<Analytics>(*this));
    engine::SetService<engine::Attribution>(std::make_unique<Attribution>(*this));
    engine::SetService<engine::Notifications>(std::make_unique<Notifications>());
  }

  // After the game has asked for an ad, or for a purchase.
  static void WatchAd(int seconds = 6) {
    // Twenty frames of 0.05 seconds make one second: the default of 6 runs 122 frames, or 6.1
    // seconds, before the close button is tapped.
    engine::World::Current().Frames(2 + seconds * 20, 0.05);
    engine::Driver().Tap("Ad/Safe/Close");
  }
  static void Pay() { Answer("Popup/Panel/Buy"); }
  static void CancelPurchase() { Answer("Popup/Panel/Close"); }

 private:
  static void Answer(const char* button) {
    // The popup gets 30 frames to come up before the tap, and the game gets 3 more to take in the
    // answer.
    engine::World::Current().Frames(30);
    engine::Driver().Tap(button);
    engine::World::Current().Frames(3);
  }

  struct Device : engine::TestDevice {
    explicit Device(TestServices& test) : test(test) {}
    std::string Model() const override { return "Test"; }
    std::string System() const override { return "Test OS"; }
    std::string Id() const override { return "test-device"; }
    std::string AdvertisingId() const override { return {}; }
    bool IsOnline() const override { return test.isOnline; }
    // The link is noted even when it is refused, so `links` holds each attempt. "http:" without
    // the s gives false.
    bool OpenLink(const std::string& link) override {
      test.links.push_back(link);
      return link.starts_with("https:") || link.starts_with("mailto:");
    }
    // The reply runs inside the call, so the caller's state has to be ready before it asks.
    void AskForReview(engine::Reply<bool> reply) override { reply(false); }
    TestServices& test;
  };

  struct Notifications : engine::Notifications {  // or the desktop would show them
    void AddChannel(const engine::NotificationChannel&) override {}
    void Schedule(const engine::Notification&) override {}
    void CancelAll() override {}
  };

  // The base needs its engine:: prefix, because inside this class the plain name means the struct
  // being declared. The same goes for the other services here.
  struct Analytics : engine::Analytics {
    explicit Analytics(TestServices& test) : test(test) {}
    void Check(engine::Reply<bool> reply) override { reply(true); }
    void Log(const std::string& event, const engine::Data::Members& with) override {
      test.events.push_back(event);
      // The members become one Data value, which a test can look up by the event's name.
      test.parameters[event] = with;
    }
    void SetUser(const std::string& property, const std::string& value) override { test.properties[property] = value; }
    std::string InstanceId() const override { return "test-instance"; }
    TestServices& test;
  };

  struct Attribution : engine::Attribution {
    explicit Attribution(TestServices& test) : test(test) {}
    // The members are dropped; `attributions` can tell that an event was sent, and how often, but
    // not with what.
    void Log(const std::string& event, const engine::Data::Members&) override { test.attributions.push_back(event); }
    // Revenue leaves no trace, so it doesn't add to `attributions`.
    void LogAdRevenue(const std::string&, double, const engine::Data::Members&) override {}
    std::string DeviceId() const override { return "test-device"; }
    TestServices& test;
  };
};

}  // namespace ZD
