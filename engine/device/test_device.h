// A device that is as the test says.
#pragma once

#include "engine/device/device.h"
#include "engine/device/service.h"

namespace engine {

struct TestDevice : Device {
  static TestDevice& Install() {
    SetService<Device>(std::make_unique<TestDevice>());
    return static_cast<TestDevice&>(Service<Device>());
  }

  std::string language = "en", model = "Phone";
  bool online = true;
  std::string opened, copied;  // the last link, and the clipboard

  int MemoryMb() const override { return 4000; }
  std::string Language() const override { return language; }
  std::string Model() const override { return model; }
  std::string System() const override { return "Phones"; }
  std::string Id() const override { return "1"; }
  std::string AdvertisingId() const override { return "ads-1"; }
  bool IsOnline() const override { return online; }
  void CopyText(const std::string& text) override { copied = text; }
  bool OpenLink(const std::string& link) override { return opened = link, true; }
  void Share(const std::string&, const std::string& text) override { copied = text; }
  void AskForReview(Reply<bool>) override {}
};

}  // namespace engine
