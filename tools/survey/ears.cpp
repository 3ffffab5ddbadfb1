/*
 * Logs the sounds that are asked for, new volleys and new marks, and mixes the playing sounds a
 * second time to judge which of them stand out. Listen has to run once a frame, because it mixes
 * one frame of samples and moves the clock by one frame. All lines gather in notes until Save adds
 * the totals and writes them out.
 */
#include "tools/survey/ears.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <fstream>

#include "engine/core/world.h"
#include "game/battle/robot/robot_sight.h"
#include "game/battle/robot/volley.h"
#include "game/core/utils/screen_edges.h"
#include "game/enemy/bullets/missile.h"
#include "game/units/game_unit.h"
#include "tools/survey/meter.h"

namespace survey {

namespace {

constexpr float RATE = 44100;
// Halved rates are cut to whole samples before doubling, so the count is even and left and right
// stay paired.
constexpr size_t SAMPLES_A_FRAME = 2 * static_cast<size_t>(RATE / Meter::RATE);
constexpr float FULL = 32768;

}  // namespace

Ears::Ears(engine::World& world) : world(world), mixer(world.Part<engine::Mixer>()) {
  mixer.Asked.Add(this, &Ears::OnAsked);
}

// The reader takes time and word up to the blanks and the rest of the line as the name, so a name
// may hold spaces.
void Ears::Note(const char* what, const std::string& name) {
  char line[200];
  std::snprintf(line, sizeof line, "%.3f\t%s\t%s\n", time, what, name.c_str());
  notes += line;
}

void Ears::Listen() {
  // Shots go first: both searches share known, and a missile that the marks had entered would no
  // longer count as new.
  LookForShots();
  LookForMarks();
  Mix();
  time += 1.0 / Meter::RATE;
}

// What follows at once is the same volley.
void Ears::LookForShots() {
  constexpr double PAUSE = 0.3;
  for (engine::Object* missile : ZD::MissilesOf(world)) {
    engine::LifeRef<engine::Object>& life = known[missile->Id()];
    if (life) continue;
    // Entered before the screen test, so a missile fired outside is not taken for a new shot when
    // it flies in.
    life = *missile;
    if (!ZD::Utils::IsPointInScreen(missile->transform.Position())) continue;
    const ZD::GameUnit* shooter = missile->Need<ZD::Missile>().Shooter();
    const std::string name = (shooter ? ZD::NameOf(*shooter) : "?") + " " + ZD::WithoutNumber(missile->Name());
    // Starting at -PAUSE lets a volley at time 0 count. Each missile moves the last time on, noted
    // or not: shots at 0, 0.2 and 0.4 make one line.
    double& last = volleys.try_emplace({shooter ? shooter->object.Id() : 0, name}, -PAUSE).first->second;
    if (time - std::exchange(last, time) >= PAUSE) Note("shot", name);
  }
}

// What appears in the middle of the screen; at its edges things come into view.
void Ears::LookForMarks() {
  engine::Box screen = ZD::Utils::ScreenBox();
  constexpr engine::Vec2 MARGIN{0.8f, 0.8f};
  const engine::Box middle{screen.min + MARGIN, screen.max - MARGIN};
  for (const ZD::Threat& threat : ZD::ThreatsIn(screen)) {
    if (!threat.object || threat.object->Get<ZD::GameUnit>()) continue;
    engine::LifeRef<engine::Object>& life = known[threat.object->Id()];
    if (life) continue;
    // Here too the entry comes before the test of place, so what scrolls in from an edge is never
    // noted later.
    life = *threat.object;
    if (!middle.Contains(threat.center) || ZD::IsMissile(*threat.object)) continue;
    const engine::Object* whole = threat.object->Parent() ? threat.object->Parent() : threat.object.Get();
    const auto* unit = threat.object->GetInParents<ZD::GameUnit>();
    Note("mark", (unit ? ZD::NameOf(*unit) : "?") + " " + ZD::WithoutNumber(whole->Name()));
  }
}

// As the sound card does it.
void Ears::Mix() {
  mix.assign(SAMPLES_A_FRAME, 0);
  const std::vector<engine::Mixer::Sounding> soundings = mixer.Soundings();
  Energies all{};
  for (const engine::Mixer::Sounding& sounding : soundings) {
    Part& part = parts[sounding.number];
    Play(sounding, part);
    for (int band = 0; band < BANDS; ++band) all[band] += part.energies[band];
  }
  // A loop of its own, since all must hold every sound before one is compared with the rest.
  for (const engine::Mixer::Sounding& sounding : soundings) Judge(sounding, parts[sounding.number], all);
  for (const float sample : mix) {
    peak = std::max(peak, std::abs(sample));
    if (std::abs(sample) >= engine::Mixer::HEADROOM * FULL) ++clipped;
  }
}

// Adds one frame of the sound to mix and updates its energies. A loop wraps around by the
// remainder; another sound stops at its end.
void Ears::Play(const engine::Mixer::Sounding& sounding, Part& part) {
  // Shares by which each low pass follows its input; two in a row make the cut steeper.
  constexpr Energies PASSES{0.05f, 0.11f, 0.25f, 0.5f};  // 350, 800, 2,000 and 5,000 Hz
  constexpr float MEMORY = 0.6f;
  Energies now{};
  for (size_t i = 0; i < SAMPLES_A_FRAME && (sounding.loop || part.at < sounding.samples.size()); i += 2) {
    const size_t at = part.at % sounding.samples.size();
    const float left = sounding.volume * sounding.samples[at], right = sounding.volume * sounding.samples[at + 1];
    mix[i] += left;
    mix[i + 1] += right;
    part.at += 2;
    float above = (left + right) / (2 * FULL);
    for (int band = 0; band < BANDS; ++band) {
      auto& [first, second] = part.low[band];
      first += PASSES[band] * ((left + right) / (2 * FULL) - first);
      second += PASSES[band] * (first - second);
    }
    // From the top down, each band is what its low pass takes away from the one above. What
    // remains below the lowest is counted nowhere.
    for (int band = BANDS; band-- > 0; above = part.low[band][1])
      now[band] += (above - part.low[band][1]) * (above - part.low[band][1]);
  }
  for (int band = 0; band < BANDS; ++band)
    part.energies[band] = MEMORY * part.energies[band] + (1 - MEMORY) * now[band] / SAMPLES_A_FRAME;
}

// A sound that passes has so long to be noticed.
void Ears::Judge(const engine::Mixer::Sounding& sounding, Part& part, const Energies& all) {
  constexpr int FRAMES = 30;
  constexpr float ENOUGH = 0.4f;  // of the rest's energy
  constexpr float SILENCE = 1e-6f;
  if (sounding.loop || sounding.isMusic || part.isTold) return;
  // One band in one frame is enough: an energy of 3 against 7 from the rest is heard, as 0.4 of 7
  // is 2.8.
  for (int band = 0; band < BANDS; ++band)
    if (part.energies[band] > std::max(SILENCE, ENOUGH * (all[band] - part.energies[band]))) part.isHeard = true;
  // The verdict falls after 30 frames or at the sound's end, whichever comes first, and only once.
  if (++part.frames < FRAMES && part.at < sounding.samples.size()) return;
  part.isTold = true;
  Note(part.isHeard ? "heard" : "covered", sounding.path);
}

void Ears::Save(const std::string& file) {
  Note("peak", std::to_string(static_cast<int>(100 * peak / FULL)));
  Note("clipped", std::to_string(clipped));
  std::ofstream(file) << notes;
}

}  // namespace survey
