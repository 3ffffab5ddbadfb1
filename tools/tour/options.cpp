/*
 * Turns the command line into an Options value in one pass from left to right. Read sorts the
 * words: those beginning with "--" set a field at once or together with the word after them, and
 * the others are kept in order as commands, which are not checked here. Options that it doesn't
 * know by name go with their value to trial.Set, so that the trial settings have their own parser.
 * Bad input leaves as std::invalid_argument, carrying either the whole help or, from Number, the
 * word that failed.
 */
#include "tools/tour/options.h"

#include <algorithm>
#include <cstdio>
#include <stdexcept>

#include "engine/time/format.h"
#include "game/data/config/game_config_manager.h"

// Serves as the exception's message as it stands, so line breaks and quotes in the raw string
// reach whoever prints it. A closing parenthesis followed directly by a double quote would end the
// literal early.
static constexpr const char* USAGE =
    R"(tour [OPTION...] "COMMAND"...   each with all its words in quotes: tour --level 3-10 "wait 2" "shot a.png"
  --level 3-10           begins there, in place of home
  --map PATH             in place of that level's map, which is 1-1 unless said
  --mode SURVIVAL        a battle of that mode; the level says only what --geared wears
  --stage N              the road of ESCORT, or the stage of MODE_BOSS
  --difficulty NAME      easy, normal or hard
  --seed N               1 unless said; the same seed gives the same tour
  --geared               with the equipment that the balance expects on that level, as in survey
  --mended               the vehicle is mended all the time
  --size 1080x2340
  --offline
  --server URL           joins that server, in real time, as players do who meet there
  --cleared 4            the campaign is done up to that zone's end, and all that is owned is what who begins the next has
  --tester               the server names the player a tester
  --new                  as a new player sees it, with the tutorial and the guided steps
  --keep FOLDER          the save and the server lie there, and the next tour with it goes on from them
  set KEY VALUE          in the save; said first, the game starts with it: set ZD_Language German
  wait SECONDS           says the longest frame, and the most work in one
  play SECONDS           lets a robot play the battle, to its end at most; says won, lost, stuck or open
  meet SECONDS           the same, at most until a boss makes its entrance
  finish SECONDS         the same, at most until the last boss falls
  shot FILE.png
  tap WIDGET             named by its object or a path's end: "Shop/Close"
  try WIDGET             taps it if it shows
  touch X Y              taps that place of the picture, in its pixels from the top left
  cell LIST N            taps that cell of a list or row, counted from 0: cell Pieces 0 is the garage's first
  hold WIDGET SECONDS
  drag WIDGET X Y SECONDS
  type WIDGET TEXT       into a text input
  guide                  taps where the hand of the guided steps points, if it does
  drive THING X Y        straight to a thing of the map, or beside it; stops where somebody speaks
  open WINDOW            by its class, with its sample
  toast TEXT
  back                   the back key
  close                  the same, until no window is open
  give REWARDS           with their popup: give {Gold:500}{Silver Key:2}
  skill NAME             the vehicle gets it: skill Rage
  captain NAME           joins, and uses the skill at once: captain Oren_Talvik
  hurt PERCENT           takes that much of the vehicle's hit points
  attack N               the boss does that attack, and none of his own choice any more
  fell N                 that group of his parts falls
  text WIDGET            prints what it shows
  later HOURS            the game is closed, and opened at home so much later: later 24 comes to the next day
It is logged in to a server of its own, unless --offline or --server. Nothing else is kept on the disk after it.
It fails when the robot is stuck or anything complains.
)";

float Number(const std::string& word) {
  if (const auto number = engine::ParseFloat(word)) return *number;
  // Number("abc") throws with "abc" is no number, so a bad value for --cleared gives this short
  // message and not the help.
  throw std::invalid_argument('"' + word + "\" is no number");
}

// Flags without a value must be tested above the ++i branch, since that one steps to the value and
// the branches below it read words[i]. For --level 3-10 "wait 2", i goes from 1 to 2 for the
// value, and the loop then finds the command at 3. An option in last place without its value gets
// the help. --cleared drops fractions and is then clamped, so -2 becomes 0. A --size that doesn't
// yield two numbers falls through to trial.Set.
Options Read(int count, char** words) {
  Options options;
  for (int i = 1; i < count; ++i) {
    // A copy of the option's name, still needed after ++i has moved on to its value.
    const std::string word = words[i];
    if (!word.starts_with("--"))
      options.commands.push_back(word);
    else if (word == "--geared")
      options.trial.isGeared = true;
    else if (word == "--mended")
      options.isMended = true;
    else if (word == "--tester")
      options.isTester = true;
    else if (word == "--new")
      options.isNew = true;
    else if (word == "--offline")
      options.isOnline = false;
    else if (++i == count)
      throw std::invalid_argument(USAGE);
    else if (word == "--level")
      options.level = words[i];
    else if (word == "--keep")
      options.kept = words[i];
    else if (word == "--server")
      options.server = words[i];
    else if (word == "--cleared")
      options.cleared = std::clamp(static_cast<int>(Number(words[i])), 0, ZD::GameConfigManager::MAX_ZONE - 1);
    else if (word == "--size" && std::sscanf(words[i], "%dx%d", &options.window.width, &options.window.height) == 2)
      continue;
    else if (!options.trial.Set(word, words[i]))
      throw std::invalid_argument(USAGE);
  }
  // Options alone make no tour: --geared without a command ends here, as does an empty command
  // line.
  if (options.commands.empty()) throw std::invalid_argument(USAGE);
  // Waits until the loop is over because --level, --map and --mode may come in any order. A level
  // that was given stays, and with neither a map nor another mode it remains empty.
  if (options.level.empty() && (!options.trial.map.empty() || options.trial.mode != ZD::EModeGamePlay::CAMPAIGN))
    options.level = "1-1";
  return options;
}
