#include <gtest/gtest.h>

#include <filesystem>

#include "engine/anim/animator_states.h"
#include "engine/anim/skeleton_data.h"
#include "engine/core/log.h"

namespace engine {
namespace {

template <class T>
void LoadAll(const std::string& folder) {
  std::filesystem::path top = AssetFile(folder);
  if (!std::filesystem::exists(top)) return;
  for (const auto& file : std::filesystem::recursive_directory_iterator(top))
    if (file.is_regular_file())
      EXPECT_TRUE(T::Load(std::filesystem::relative(file.path(), top).replace_extension().string())) << file.path();
}

TEST(Content, AllMovementsAreReadWithoutComplaints) {
  LogListener listener([](ELog, std::string_view text) { ADD_FAILURE() << text; });
  LoadAll<AnimatorStates>("anim");
  LoadAll<SkeletonData>("skeletons");
}

}  // namespace
}  // namespace engine
