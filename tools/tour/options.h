// What tour is told on its command line.
#pragma once

#include <string>
#include <vector>

#include "engine/render/window.h"
#include "game/app/trial.h"

float Number(const std::string& word);  // throws when it is none

struct Options {
  engine::WindowSettings window{"tour", 720, 1280, true};
  std::string level, kept, server;
  int cleared = 0;
  ZD::Trial trial{.isGeared = false};
  bool isMended = false, isNew = false, isTester = false, isOnline = true;
  std::vector<std::string> commands;
};

Options Read(int count, char** words);  // throws the help when they make no tour
