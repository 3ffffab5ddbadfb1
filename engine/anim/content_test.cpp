/*
 * Loads the files below two asset folders and fails on each message that the log hears meanwhile.
 */
#include <gtest/gtest.h>

#include "engine/anim/animator_states.h"
#include "engine/anim/skeleton_data.h"
#include "engine/core/asset_files.h"
#include "engine/core/log.h"

namespace engine {
namespace {

template <class T>
void LoadAll(const char* folder) {
  // Load takes the path without its ending, so that is cut off at the last dot.
  for (const std::string& file : AssetsBelow(folder)) EXPECT_TRUE(T::Load(file.substr(0, file.rfind('.')))) << file;
}

TEST(Content, AllMovementsAreReadWithoutComplaints) {
  LogListener listener([](ELog, std::string_view text) { ADD_FAILURE() << text; });
  LoadAll<AnimatorStates>("anim");
  LoadAll<SkeletonData>("skeletons");
}

}  // namespace
}  // namespace engine
