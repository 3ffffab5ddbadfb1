#include "engine/audio/mixer.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <boost/interprocess/file_mapping.hpp>
#include <boost/interprocess/mapped_region.hpp>
#include <cmath>
#include <cstring>
#include <filesystem>

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/time/clock.h"

namespace engine {

namespace {

constexpr int RATE = 44100, CHANNELS = 2;
constexpr size_t FRAME = CHANNELS * sizeof(int16_t);
constexpr int SAME_AT_ONCE = 4;        // more of one sound only gets louder and clips
constexpr double SAME_MOMENT = 0.03;   // so do two of them that begin together
constexpr int FADE_MILLISECONDS = 15;  // a sound cut off at once clicks
constexpr int LOOP_FADE_MILLISECONDS = 200;
constexpr float LOOP_FADE_IN = 0.08f;  // seconds; music has its own
constexpr double TAIL = 0.5;           // the sound card is a little behind the clock

// All that sounds comes here so many times softer.
void BendPeaks(void* /*unused*/, Uint8* stream, int size) {
  constexpr float FULL = 32767, STRAIGHT = 0.7f, REST = 0.98f - STRAIGHT;
  for (int16_t& sample : std::span(reinterpret_cast<int16_t*>(stream), size / sizeof(int16_t))) {
    float value = Mixer::HEADROOM * sample / FULL;
    if (const float above = std::abs(value) - STRAIGHT; above > 0)
      value = std::copysign(STRAIGHT + REST * std::tanh(above / REST), value);
    sample = static_cast<int16_t>(FULL * value);
  }
}

bool OpenCard() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 ||
      Mix_OpenAudioDevice(RATE, AUDIO_S16SYS, CHANNELS, 1024, nullptr, 0) != 0)
    return false;
  Mix_SetPostMix(BendPeaks, nullptr);
  return true;
}

// Opens the sound card at first use. Without one, sounds go nowhere but keep their lengths.
void NeedCard() {
  static const bool open = [] {
    if (OpenCard()) return true;
    LogWarning(std::string("no sound: ") + SDL_GetError());
    SDL_QuitSubSystem(SDL_INIT_AUDIO);  // it keeps the driver that failed
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    return OpenCard();
  }();
  (void)open;
}

// Its samples, and all that stands before them, lie within the file.
bool IsWhole(const Uint8* wav, size_t size) {
  constexpr size_t HEAD = 12, NAME = 4, BEGIN = 8;
  for (size_t at = HEAD; at + BEGIN <= size;) {
    uint32_t length = 0;
    std::memcpy(&length, wav + at + NAME, sizeof length);
    const bool isSamples = !std::memcmp(wav + at, "data", NAME);
    at += BEGIN;
    if (length > size - at) return false;
    if (isSamples) return length >= FRAME;
    at += length;
  }
  return false;
}

// Where the takes of a recording begin, in its bytes: the cues that stand between format and samples.
std::vector<size_t> TakesIn(const Uint8* wav, const Mix_Chunk& samples) {
  constexpr size_t CUES = 36, FIRST = CUES + 12, EACH = 24, PLACE = 20;
  uint32_t count = 0, place = 0;
  if (!std::memcmp(wav + CUES, "cue ", 4)) std::memcpy(&count, wav + CUES + 8, sizeof count);
  std::vector<size_t> takes;
  for (uint32_t i = 0; i < count; ++i) {
    std::memcpy(&place, wav + FIRST + i * EACH + PLACE, sizeof place);
    takes.push_back(place * FRAME);
  }
  if (takes.empty()) takes.push_back(0);
  takes.push_back(samples.alen);
  return takes;
}

int CardVolume(float volume) {
  return static_cast<int>(std::clamp(volume, 0.0f, 1.0f) / Mixer::HEADROOM * MIX_MAX_VOLUME + 0.5f);
}

}  // namespace

std::shared_ptr<Sound> Sound::Load(const std::string& path) {
  NeedCard();
  const std::string file = AssetFile(path + ".wav");
  if (!std::filesystem::exists(file)) return nullptr;
  const auto refuse = [&file] {
    LogError(file + " is damaged, and stays silent");
    return nullptr;
  };
  if (std::filesystem::file_size(file) == 0) return refuse();
  // The file has the card's own format and is read as it plays: nobody waits for a long piece of music.
  using namespace boost::interprocess;
  auto mapped = std::make_shared<mapped_region>(file_mapping(file.c_str(), read_only), read_only);
  auto* wav = static_cast<Uint8*>(mapped->get_address());
  if (!IsWhole(wav, mapped->get_size())) return refuse();
  std::shared_ptr<Sound> sound(new Sound);
  sound->file = mapped;
  sound->whole = Mix_QuickLoad_WAV(wav);
  const std::vector<size_t> places = TakesIn(wav, *sound->whole);
  for (size_t i = 0; i + 1 < places.size(); ++i)
    sound->takes.push_back(
        Mix_QuickLoad_RAW(sound->whole->abuf + places[i], static_cast<Uint32>(places[i + 1] - places[i])));
  sound->length = static_cast<float>(sound->takes[0]->alen) / (RATE * FRAME);
  return sound;
}

Sound::~Sound() {
  for (Mix_Chunk* take : takes) Mix_FreeChunk(take);
  Mix_FreeChunk(whole);
}

Mixer::Mixer(World& world) {
  NeedCard();
  Mix_AllocateChannels(channels.size());
  world.At(EPhase::Input, [this] { Frame(); });
  world.Paused.Add(this, &Mixer::PauseAll);
}

Mixer::~Mixer() {
  Mix_HaltChannel(-1);
  Mix_Resume(-1);
  for (Channel& channel : channels) Leave(channel);
}

void Mixer::Play(Voice* voice, const Asset<Sound>& sound, bool loop, float volume) {
  Asked.Raise(sound.Path());
  if (!loop && HasJustBegun(sound)) return;
  MakeWay(sound);
  const int number = FindChannel();
  if (number < 0) return;
  Channel& channel = channels[number];
  Leave(channel);
  channel = {voice, sound, sound->Length(), loop, false, ++played, volume, voice && voice->isMusic};
  if (voice) voice->channel = number;
  Mix_HaltChannel(number);
  Mix_UnregisterAllEffects(number);
  ApplyVolume(number);
  Begin(number, *sound);
  if (allPaused) Mix_Pause(number);
}

void Mixer::Begin(int number, const Sound& sound) {
  Mix_Chunk* take = sound.takes[sound.turn++ % sound.takes.size()];
  Channel& channel = channels[number];
  const auto samples = [](const Mix_Chunk& of) {
    return std::span(reinterpret_cast<const int16_t*>(of.abuf), of.alen / sizeof(int16_t));
  };
  channel.samples = samples(channel.loop ? *sound.whole : *take);
  if (!channel.loop) {
    Mix_PlayChannel(number, take, 0);
    return;
  }
  // SDL begins each loop at its beginning and at once, so its samples are exchanged on their way.
  Round& round = rounds[number];
  round = {channel.samples.data(), channel.samples.size(), 0, channel.isMusic ? 1.0f : 0.0f};
  round.at = samples(*take).data() - round.samples;
  const auto fill = [](int, void* into, int size, void* from) {
    static_cast<Round*>(from)->Fill(static_cast<int16_t*>(into), size / sizeof(int16_t));
  };
  Mix_RegisterEffect(number, fill, nullptr, &round);
  Mix_PlayChannel(number, sound.whole, -1);
}

void Mixer::Round::Fill(int16_t* into, size_t size) {
  for (size_t i = 0; i < size; ++i) {
    into[i] = static_cast<int16_t>(samples[at] * fadedIn);
    at = (at + 1) % count;
    if (fadedIn < 1) fadedIn = std::min(1.0f, fadedIn + 1 / (LOOP_FADE_IN * RATE * CHANNELS));
  }
}

bool Mixer::HasJustBegun(const Asset<Sound>& sound) const {
  return std::ranges::any_of(channels, [&](const Channel& c) {
    return c.sound == sound && !c.loop && !c.paused && c.left > sound->Length() - SAME_MOMENT;
  });
}

// The oldest one of a kind ends where more of it would only add up.
void Mixer::MakeWay(const Asset<Sound>& sound) {
  Channel* oldest = nullptr;
  int same = 0;
  for (Channel& channel : channels) {
    if (!(channel.sound == sound) || !channel.IsBusy() || channel.loop || channel.paused) continue;
    ++same;
    if (!oldest || channel.started < oldest->started) oldest = &channel;
  }
  if (same >= SAME_AT_ONCE) End(*oldest);
}

// A free channel, else that of the oldest sound that plays once.
int Mixer::FindChannel() const {
  int free = -1, oldest = -1;
  for (int i = 0; i < static_cast<int>(channels.size()); ++i) {
    const Channel& channel = channels[i];
    int& place = channel.IsBusy() ? oldest : free;
    if (channel.IsBusy() && (channel.loop || channel.paused)) continue;
    if (place < 0 || channel.started < channels[place].started) place = i;
  }
  return free >= 0 ? free : oldest;
}

void Mixer::Leave(Channel& channel) {
  if (channel.voice) channel.voice->channel = -1;
  channel.voice = nullptr;
}

void Mixer::Stop(Voice& voice) { End(channels[voice.channel]); }

void Mixer::End(Channel& channel) {
  const int number = static_cast<int>(&channel - channels.data());
  if (channel.paused)
    Mix_HaltChannel(number);
  else
    Mix_FadeOutChannel(number, channel.loop ? LOOP_FADE_MILLISECONDS : FADE_MILLISECONDS);
  channel.loop = channel.paused = false;
  channel.left = 0;
  channel.started = ++played;  // the last one to be used again: it still fades
  Leave(channel);
}

void Mixer::Pause(Voice& voice, bool paused) {
  channels[voice.channel].paused = paused;
  if (paused)
    Mix_Pause(voice.channel);
  else if (!allPaused)
    Mix_Resume(voice.channel);
}

bool Mixer::IsPlaying(const Voice& voice) const { return !channels[voice.channel].paused; }

bool Mixer::IsPlaying(const Asset<Sound>& sound) const {
  return std::ranges::any_of(channels, [&](const Channel& c) { return c.sound == sound && c.IsBusy() && !c.paused; });
}

void Mixer::SetVolume(const Voice& voice) {
  channels[voice.channel].volume = voice.volume;
  ApplyVolume(voice.channel);
}

void Mixer::SetEffectsVolume(float to) {
  effectsVolume = to;
  for (size_t i = 0; i < channels.size(); ++i) ApplyVolume(static_cast<int>(i));
}

void Mixer::ApplyVolume(int number) const { Mix_Volume(number, CardVolume(VolumeOf(channels[number]))); }

std::vector<Mixer::Sounding> Mixer::Soundings() const {
  std::vector<Sounding> soundings;
  for (const Channel& c : channels)
    if (c.IsBusy() && !c.paused)
      soundings.push_back({c.started, c.sound.Path(), c.samples, VolumeOf(c), c.loop, c.isMusic});
  return soundings;
}

void Mixer::Frame() {
  // The first frame after a pause brings the time of the whole pause.
  if (allPaused || std::exchange(justResumed, false)) return;
  for (Channel& channel : channels) {
    if (!channel.sound || channel.loop || channel.paused) continue;
    channel.left -= RealDeltaTime();
    if (channel.left <= 0) Leave(channel);
    if (channel.left < -TAIL) channel.sound = {};
  }
}

void Mixer::PauseAll(bool paused) {
  if (paused == allPaused) return;
  allPaused = paused;
  justResumed = !paused;
  for (size_t i = 0; i < channels.size(); ++i) {
    if (channels[i].paused) continue;
    if (paused)
      Mix_Pause(i);
    else
      Mix_Resume(i);
  }
}

}  // namespace engine
