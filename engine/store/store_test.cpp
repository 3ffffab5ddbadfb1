/*
 * Breaks the program's run or the file itself in real ways (a killed child process, overwritten
 * bytes, file modes, limits on file size) and checks what the next store on the same SQLite file
 * finds. Before a file is overwritten its store is ended, by a scope or by being a temporary, so
 * that nothing held open writes into it afterwards. What Found answers tells which way the opening
 * took, and the values tell whether the file or its copy was read.
 */
#include "engine/store/store.h"

#include <gtest/gtest.h>
#include <sqlite3.h>
#include <sys/fsuid.h>
#include <sys/mman.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <random>

#include "engine/core/test_complaints.h"
#include "engine/core/world.h"
#include "engine/store/store_file.h"
#include "engine/store/test_folder.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

struct StoreTest : testing::Test {
  TestFolder folder;
  std::string file = folder / "player.db";

  // A store that had one value, and a copy of an older one.
  void MakeStore() {
    // Each temporary has written its value by the end of its line. The file then holds 2 and the
    // copy 1, so the coin tells which was read.
    Store(file).Set("coin", 1);
    Store(file).Set("coin", 2);
  }
};

TEST_F(StoreTest, EveryKindReadsBackInTheNextRun) {
  const int64_t LARGE = 9'007'199'254'740'993;  // no double holds it
  {
    Store store(file);
    EXPECT_EQ(store.Found(), Store::EFound::New);
    store.Set("int", -7);
    store.Set("long", LARGE);
    store.Set("float", 0.1f);
    // The length is given because the text would otherwise end at its zero byte: 1 for a, 1 for
    // the zero, 2 for ü in UTF-8.
    store.Set("text", std::string("a\0ü", 4));
    store.Set("bool", true);
    store.Set("gone", 1);
    store.Delete("gone");
  }
  Store store(file);
  EXPECT_EQ(store.Found(), Store::EFound::Good);
  EXPECT_EQ(store.GetInt("int"), -7);
  EXPECT_EQ(store.GetLong("long"), LARGE);
  EXPECT_EQ(store.GetFloat("float"), 0.1f);
  EXPECT_EQ(store.GetText("text"), std::string("a\0ü", 4));
  EXPECT_TRUE(store.GetBool("bool"));
  EXPECT_FALSE(store.Has("gone"));
  // Another kind or size than asked for counts as absent.
  EXPECT_EQ(store.GetInt("long", 5), 5);
  EXPECT_EQ(store.GetInt("float", 5), 5);
  EXPECT_EQ(store.GetText("int", "none"), "none");
  EXPECT_EQ(store.GetFloat("int"), -7);

  store.DeleteAll();
  EXPECT_FALSE(store.Has("int"));
}

TEST_F(StoreTest, OnlyADifferentValueIsAnnounced) {
  Store store("");
  std::vector<std::string> announced;
  store.Changing.Add(this, [&](std::string_view key, const Data& value) {
    // The handler still reads the old value while it is told the new one; -1 shows a key that was
    // absent.
    announced.push_back(std::string(key) + "=" + ToJson(value) + " was " + std::to_string(store.GetInt(key, -1)));
  });
  store.Set("coin", 5);
  store.Set("coin", 5);
  store.Set("coin", 6);
  store.SetQuietly("coin", 7);
  store.Set("seen", true);
  store.Set("seen", true);
  EXPECT_EQ(announced, (std::vector<std::string>{"coin=5 was -1", "coin=6 was 5", "seen=true was -1"}));
}

TEST_F(StoreTest, WhoLeavesTheGameFindsAllOfItOnTheDisk) {
  TestDataFolder data;
  World world;
  Store& store = Store::Current();
  int left = 0;
  for (auto leave : {+[](World& w) { w.Pause(true); }, +[](World& w) { w.Focus(false); },
                     +[](World& w) {
                       w.Quit();
                       w.Frame(0);
                     }}) {
    // A new number each time, so that a value saved by an earlier way of leaving can't pass for
    // this one.
    store.Set("left", ++left);
    leave(world);
    // Only the database file is taken, not its -wal: a value still in the log alone would be
    // missing.
    fs::copy_file(data / "game/player.db", file, fs::copy_options::overwrite_existing);  // as a power cut leaves it
    EXPECT_EQ(Store(file).GetInt("left"), left);
  }
}

// Each step moves coins from one key to another. Killed at any moment, the sum stays, and nothing synced is
// lost.
TEST_F(StoreTest, KilledWhileWritingItKeepsWholeSteps) {
  if (!getenv("KILLED_ALONE")) {  // a process whose other threads are at work can't be forked safely
    std::string program = fs::read_symlink("/proc/self/exe");
    EXPECT_EQ(std::system(("KILLED_ALONE=1 GTEST_FILTER=StoreTest.Killed* '" + program + "'").c_str()), 0);
    return;
  }
  // Shared memory outlives the kill and shows the child's count to the parent. It starts at zero.
  auto* synced =
      static_cast<volatile int*>(mmap(nullptr, sizeof(int), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  std::mt19937 random(7);
  for (int run = 0; run < 100; ++run) {
    // At most 8 ahead, while the child's 60 steps hold 20 syncs. The last of them lies beyond the
    // goal, so the wait below ends as long as Sync succeeds.
    const int goal = *synced + random() % 9;  // before the child can run past it
    pid_t child = fork();
    if (child == 0) {
      Store store(file);
      const int first = store.GetInt("spent") + 1;
      for (int step = first; step < first + 60; ++step) {
        // Three values that must stay together: step 40 has 580 characters (1480 % 900) and
        // 999,960 left. A kill that kept only some of them would show below.
        store.Set("spent", step);
        store.Set("text", std::string(step * 37 % 900, 'x'));
        store.Set("left", 1'000'000 - step);
        // A step is counted only once Sync has answered true; those between end without that
        // promise.
        if (step % 3)
          store.EndStep();
        else if (store.Sync())
          *synced = step;
      }
      // Keeps the child from running on into the parent's part, and its store from being closed
      // properly.
      pause();
    }
    // Somewhere in its work, however busy the machine is.
    while (*synced < goal) usleep(100);
    usleep(random() % 2000);
    kill(child, SIGKILL);
    // The child's hold on the file must be gone before the parent opens it.
    waitpid(child, nullptr, 0);

    Store store(file);
    // New may pass: with a goal of 0 the child can be killed before it has made the file.
    ASSERT_NE(store.Found(), Store::EFound::Lost);
    ASSERT_NE(store.Found(), Store::EFound::Restored);
    int spent = store.GetInt("spent");
    ASSERT_GE(spent, *synced);
    if (spent > 0) ASSERT_EQ(store.GetInt("left") + spent, 1'000'000);
    ASSERT_EQ(store.GetText("text").size(), static_cast<size_t>(spent * 37 % 900));
  }
  EXPECT_GT(*synced, 100);
}

TEST_F(StoreTest, ADamagedFileIsSetAsideAndTheNewestGoodCopyUsed) {
  ExpectComplaint("the saved progress is damaged");
  struct {
    const char* what;
    std::vector<const char*> damaged;
    Store::EFound found;
    int coin;
  } cases[] = {
      {"the file", {"player.db"}, Store::EFound::Restored, 1},
      {"the file and its copy", {"player.db", "player.db.copy"}, Store::EFound::Lost, 0},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.what);
    folder.Clear();
    MakeStore();
    for (const char* name : c.damaged) std::ofstream(folder / name) << "this was a store once, before the disk failed";
    {
      Store store(file);
      EXPECT_EQ(store.Found(), c.found);
      EXPECT_EQ(store.GetInt("coin"), c.coin);
      store.Set("coin", 9);
    }
    EXPECT_EQ(Store(file).GetInt("coin"), 9);
    // One renamed file for each damaged one: 1 in the first case, 2 in the second.
    int kept = 0;
    for (const auto& entry : fs::directory_iterator(folder.path))
      kept += entry.path().string().find(".damaged") != std::string::npos;
    EXPECT_EQ(kept, static_cast<int>(c.damaged.size()));
  }
}

TEST_F(StoreTest, AnEmptiedFileIsRestoredFromItsCopy) {
  MakeStore();
  // SQLite takes a file of no bytes for a new database and reports no error, so the store itself
  // has to notice the loss.
  fs::resize_file(file, 0);
  Store store(file);
  EXPECT_EQ(store.Found(), Store::EFound::Restored);
  EXPECT_EQ(store.GetInt("coin"), 1);
}

TEST_F(StoreTest, WhatCanBeReadButNotWrittenIsLoaded) {
  constexpr uid_t NOBODY = 65534;  // root may write everywhere
  const struct {
    const char* what;
    int folder, file;
    bool wasKilled;
  } cases[] = {
      {"the folder", 0555, 0666, false}, {"the file", 0777, 0444, false}, {"both, with a log", 0555, 0444, true}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.what);
    folder.Clear();
    // Question mark and percent sign have a meaning in a URI, a form in which SQLite can take file
    // names. Here they must count as plain characters.
    const std::string locked = folder / "why? 100%.db";
    // In the last case the file keeps 1 and the 2 is in the log alone, so reading 2 shows that the
    // log was read.
    Store(file).Set("coin", c.wasKilled ? 1 : 2);
    {
      StoreFile running(file);
      running.Open([](std::string, Data) {});
      running.Write({{"coin", 2}});
      fs::copy(file, locked);
      // Copied while the database is open, because SQLite normally removes the log when the last
      // connection closes.
      if (c.wasKilled) fs::copy(file + "-wal", locked + "-wal");
    }
    fs::permissions(locked, fs::perms(c.file));
    fs::permissions(folder.path, fs::perms(c.folder));
    const Complaints complaints;
    // Changes only whose rights count for file access, and only for this thread.
    const uid_t user = setfsuid(NOBODY);
    Store store(locked);
    setfsuid(user);
    fs::permissions(folder.path, fs::perms::owner_all);
    EXPECT_EQ(store.Found(), Store::EFound::Closed) << complaints.text;
    EXPECT_EQ(store.GetInt("coin"), 2);
    EXPECT_NE(complaints.text, "");
  }
}

TEST_F(StoreTest, DamageAnywhereInTheFileIsFound) {
  ExpectComplaint("the saved progress is damaged");
  {
    Store store(file);
    for (int i = 0; i < 3000; ++i) store.Set("key" + std::to_string(i), std::string(40, 'v'));
  }
  std::mt19937 random(3);
  std::string whole(fs::file_size(file), 0);
  std::ifstream(file).read(whole.data(), static_cast<std::streamsize>(whole.size()));
  // Damages every seventh block of 4096 bytes, beginning with the one that holds the file's
  // header. Each round starts from the whole file again, so just one block is bad at a time.
  for (size_t page = 0; page < whole.size(); page += 4096 * 7) {
    std::string torn = whole;
    for (size_t i = page; i < page + 4096 && i < torn.size(); ++i) torn[i] = static_cast<char>(random());
    std::ofstream(file) << torn;
    Store store(file);
    EXPECT_EQ(store.Found(), Store::EFound::Restored) << "page at " << page;
    EXPECT_EQ(store.GetText("key2999"), std::string(40, 'v'));
    // The restore moved the copy into the file's place, so the next round needs another.
    store.Set("page", static_cast<int>(page));  // the next copy
  }
}

TEST_F(StoreTest, AWrongBitInsideAValueIsFoundAlsoInAFileFromBeforeThereWereChecksums) {
  ExpectComplaint("the saved progress is damaged");
  sqlite3* before = nullptr;
  sqlite3_open(file.c_str(), &before);
  const char* pieces = R"(CREATE TABLE entry (key TEXT PRIMARY KEY, value) WITHOUT ROWID;
                          INSERT INTO entry VALUES ('pieces', '["Stapler","Welder"]'), ('share', 0.1);)";
  ASSERT_EQ(sqlite3_exec(before, pieces, nullptr, nullptr, nullptr), SQLITE_OK);
  sqlite3_close(before);
  {
    Store store(file);
    EXPECT_EQ(store.Found(), Store::EFound::Good);
    EXPECT_EQ(store.GetText("pieces"), R"(["Stapler","Welder"])");
    store.Set("coin", 1);  // and a copy is made
  }
  std::string whole(fs::file_size(file), 0);
  std::ifstream(file).read(whole.data(), static_cast<std::streamsize>(whole.size()));
  // Two before the W is the comma; flipping its lowest bit makes it a minus (0x2C to 0x2D). No
  // length or page structure changes, so only a check of the content can tell.
  whole[whole.find("Welder") - 2] ^= 1;
  std::ofstream(file) << whole;
  Store store(file);
  EXPECT_EQ(store.Found(), Store::EFound::Restored);
  EXPECT_EQ(store.GetText("pieces"), R"(["Stapler","Welder"])");
}

TEST_F(StoreTest, ADiskThatRefusesAllStopsNobody) {
  AllowComplaint("save");
  // Writing past the size limit sends this signal, which would end the program. Ignored, the write
  // just fails.
  signal(SIGXFSZ, SIG_IGN);
  rlimit usual;
  getrlimit(RLIMIT_FSIZE, &usual);
  rlimit none{0, usual.rlim_max};
  setrlimit(RLIMIT_FSIZE, &none);
  Store store(file);
  setrlimit(RLIMIT_FSIZE, &usual);
  EXPECT_EQ(store.Found(), Store::EFound::Closed);
  store.Set("coin", 1);
  EXPECT_EQ(store.GetInt("coin"), 1);
}

TEST_F(StoreTest, ADiskThatFillsUpIsToldAndWhatItRefusedIsWrittenLater) {
  ExpectComplaint("progress could not be saved");
  signal(SIGXFSZ, SIG_IGN);
  rlimit usual;
  getrlimit(RLIMIT_FSIZE, &usual);
  {
    Store store(file);
    store.Set("coin", 1);
    EXPECT_TRUE(store.Sync());
    int told = 0;
    store.WriteRefused.Add(this, [&] { ++told; });
    const rlimit full{fs::file_size(file), usual.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    store.Set("text", std::string(100'000, 'x'));
    EXPECT_FALSE(store.Sync());
    setrlimit(RLIMIT_FSIZE, &usual);
    // The listeners hear of the refusal when the step ends, although Sync has already answered
    // false.
    EXPECT_EQ(told, 0);
    store.EndStep();
    EXPECT_EQ(told, 1);
    store.Set("coin", 2);
  }
  Store store(file);
  EXPECT_EQ(store.GetInt("coin"), 2);
  EXPECT_EQ(store.GetText("text").size(), 100'000u);
}

// As a later version may have it.
TEST_F(StoreTest, AFileWithOneMoreColumnIsStillWritten) {
  MakeStore();
  sqlite3* database = nullptr;
  sqlite3_open(file.c_str(), &database);
  // An INSERT that names no columns fails once the table has more of them than it gives values.
  ASSERT_EQ(sqlite3_exec(database, "ALTER TABLE entry ADD COLUMN more", nullptr, nullptr, nullptr), SQLITE_OK);
  sqlite3_close(database);
  Store(file).Set("coin", 3);
  EXPECT_EQ(Store(file).GetInt("coin"), 3);
}

TEST(DataFolder, IsOpenToItsUserAlone) {
  const TestDataFolder folder;
  const fs::path data = DataFolder();
  // Loosened first, so that the second opening meets an existing folder with the wrong rights.
  fs::permissions(data, fs::perms(0755));
  OpenDataFolder("game");
  EXPECT_EQ(fs::status(data).permissions(), fs::perms(0700));
}

TEST(DataFolder, OneThatCannotBeMadeIsTold) {
  ExpectComplaint("nothing will be saved");
  const TestFolder home;
  std::ofstream(home / "share") << "a file, where even root makes no folder";
  setenv("XDG_DATA_HOME", (home / "share").c_str(), true);
  OpenDataFolder("game");
  World world;
  EXPECT_EQ(Store::Current().Found(), Store::EFound::Closed);
  CloseDataFolder();
}

TEST_F(StoreTest, ASecondGameLeavesTheFirstOnesFileAlone) {
  ExpectComplaint("nothing will be saved");
  Store first(file);
  first.Set("coin", 1);
  first.Sync();
  Store second(file);
  EXPECT_EQ(second.Found(), Store::EFound::InUse);
  second.Set("coin", 2);
  EXPECT_EQ(second.GetInt("coin"), 2);
  EXPECT_EQ(first.GetInt("coin"), 1);
}

}  // namespace
}  // namespace engine
