/*
 * Keeps the entries in an SQLite table, each with a checksum, and up to two older copies of the
 * file beside it. Open() takes the file for itself, tests it and hands its entries to the caller;
 * after that Write() stores changes and CopyIfOld() renews the copies. When Open() finds damage,
 * the caller moves the file away with SetAside(), puts a copy in its place with TakeCopy() and
 * opens again. Check() judges by the connection's latest error, so it must directly follow the
 * call it is about.
 */
#include "engine/store/store_file.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <unistd.h>

#include <bit>
#include <chrono>
#include <memory>

namespace engine {

namespace {

namespace fs = std::filesystem;

constexpr const char* COPY = ".copy";
constexpr const char* OLDER_COPY = ".copy2";
constexpr const char* UNFINISHED_COPY = ".copying";
constexpr auto COPY_AGE = std::chrono::minutes(10);

struct Finish {
  void operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }
};
using Statement = std::unique_ptr<sqlite3_stmt, Finish>;

// Empty when SQLite refuses the text; Read() recognises a table without checksums by that.
Statement Prepare(sqlite3* database, const char* sql) {
  sqlite3_stmt* statement = nullptr;
  sqlite3_prepare_v2(database, sql, -1, &statement, nullptr);
  return Statement(statement);
}

std::string TextAt(sqlite3_stmt* row, int column) {
  const void* text = sqlite3_column_blob(row, column);
  return {static_cast<const char*>(text), static_cast<size_t>(sqlite3_column_bytes(row, column))};
}

Data ValueAt(sqlite3_stmt* row, int column) {
  switch (sqlite3_column_type(row, column)) {
    case SQLITE_INTEGER:
      return static_cast<int64_t>(sqlite3_column_int64(row, column));
    case SQLITE_FLOAT:
      return sqlite3_column_double(row, column);
    case SQLITE_TEXT:
      return TextAt(row, column);
    default:
      return nullptr;
  }
}

void BindText(sqlite3_stmt* statement, int place, const std::string& text) {
  // SQLite keeps only the pointer, so the text must live until the statement has run.
  sqlite3_bind_text(statement, place, text.data(), static_cast<int>(text.size()), SQLITE_STATIC);
}

void Bind(sqlite3_stmt* statement, int place, const Data& value) {
  // Asked first, because whole numbers count as numbers too and would be stored as floating point.
  if (value.IsInt())
    sqlite3_bind_int64(statement, place, value.AsInt());
  else if (value.IsNumber())
    sqlite3_bind_double(statement, place, value.AsNumber());
  else
    BindText(statement, place, value.AsText());
}

// checksum_of(key, value), for SQL. Any wrong bit changes it (FNV-1a).
void ChecksumOf(sqlite3_context* answer, int, sqlite3_value** arguments) {
  uint64_t sum = 0xcbf29ce484222325;
  const auto add = [&sum](const void* bytes, int count) {
    for (const auto* byte = static_cast<const uint8_t*>(bytes); count > 0; --count)
      sum = (sum ^ *byte++) * 0x100000001b3;
  };
  for (sqlite3_value* value : {arguments[0], arguments[1]}) {
    const int type = sqlite3_value_type(value);
    // Without the type, the number 1 and the text "1" would have the same sum. It also parts the
    // key from the value.
    add(&type, 1);
    if (type == SQLITE_FLOAT) {
      const double number = sqlite3_value_double(value);  // its text depends on SQLite's version
      add(&number, sizeof number);
    } else {
      const unsigned char* text = sqlite3_value_text(value);
      add(text, sqlite3_value_bytes(value));
    }
  }
  // SQLite's integers are signed; the cast keeps all 64 bits.
  sqlite3_result_int64(answer, std::bit_cast<int64_t>(sum));
}

std::string UriOf(const fs::path& path) {
  std::string uri = "file:";
  // These three have a meaning in a URI: "a#b" becomes "a%23b".
  for (char letter : path.native())
    uri += letter == '%' ? "%25" : letter == '?' ? "%3f" : letter == '#' ? "%23" : std::string(1, letter);
  return uri;
}

// Forces a file's content, or a folder's names, to the disk.
void SyncPath(const fs::path& path) {
  int file = open(path.c_str(), O_RDONLY);
  if (file < 0) return;
  fsync(file);
  close(file);
}

}  // namespace

// SQLite takes a file of no bytes, or of one, for a new database.
bool StoreFile::Exists() const {
  std::error_code missing;
  // On an error the size is the largest number there is, so the comparison alone would take a
  // missing file for a good one.
  return fs::file_size(path, missing) > 1 && !missing;
}

StoreFile::EOpened StoreFile::Open(const Take& take) {
  Close();
  OpenDatabase(path, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE);
  // SQLite falls back to reading when it may not write. The caller then turns to ReadOnly().
  if (sqlite3_db_readonly(database, "main") == 1) return EOpened::Closed;
  sqlite3_busy_timeout(database, 300);  // an earlier run may still be closing it
  // Held alone: two running games would write over each other.
  if (!Run("PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;"
           "CREATE TABLE IF NOT EXISTS entry (key TEXT PRIMARY KEY, value, checksum) WITHOUT ROWID;"))
    return Check();
  // Taken down now, because a refused ALTER below leaves an error that Check() would find.
  const EOpened opened = Read(take);
  if (opened == EOpened::Good) {
    Run("ALTER TABLE entry ADD COLUMN checksum");  // to a file from before; refused by all others
    Run("UPDATE entry SET checksum = checksum_of(key, value) WHERE checksum IS NULL");
  }
  return opened;
}

// Without locks, which need the right to write. A log that a killed game left holds the newest changes.
void StoreFile::ReadOnly(const Take& take) {
  Close();
  std::error_code missing;
  const std::string uri = UriOf(path) + (fs::exists(Beside("-wal"), missing) ? "?vfs=unix-none" : "?immutable=1");
  OpenDatabase(uri, SQLITE_OPEN_READONLY | SQLITE_OPEN_URI);
  // In exclusive mode SQLite reads the log without a shared memory file beside it, which it would
  // have to create.
  if (Run("PRAGMA locking_mode = EXCLUSIVE")) Read(take);
}

void StoreFile::OpenDatabase(const std::string& name, int flags) {
  // Without SQLite's own mutex, only one thread at a time may use the connection. Store opens the
  // file and then leaves it to its writer's thread.
  sqlite3_open_v2(name.c_str(), &database, flags | SQLITE_OPEN_NOMUTEX, nullptr);
  // Known to this connection only, so it is added at each opening, before any SQL that uses it.
  sqlite3_create_function(database, "checksum_of", 2, SQLITE_UTF8, nullptr, ChecksumOf, nullptr, nullptr);
}

StoreFile::EOpened StoreFile::Read(const Take& take) {
  Statement check = Prepare(database, "PRAGMA quick_check(1)");
  // One row with "ok", or else the first problem found.
  if (sqlite3_step(check.get()) != SQLITE_ROW || TextAt(check.get(), 0) != "ok") return EOpened::Damaged;
  Statement row = Prepare(database, "SELECT key, value, checksum != checksum_of(key, value) FROM entry");
  if (!row) row = Prepare(database, "SELECT key, value, NULL FROM entry");  // from before there were checksums
  bool isDamaged = false;
  while (sqlite3_step(row.get()) == SQLITE_ROW) {
    // A NULL reads as 0, so an entry that has no checksum yet is taken. A wrong one is left out,
    // but reading goes on, so that ReadOnly() still gets the rest.
    if (sqlite3_column_int(row.get(), 2) == 0)
      take(TextAt(row.get(), 0), ValueAt(row.get(), 1));
    else
      isDamaged = true;
  }
  // The loop also ends on an error, which Check() tells from the end of the table.
  return isDamaged ? EOpened::Damaged : Check();
}

StoreFile::EOpened StoreFile::Check() {
  switch (sqlite3_errcode(database)) {
    case SQLITE_OK:
    case SQLITE_ROW:
    case SQLITE_DONE:
      return EOpened::Good;
    case SQLITE_CORRUPT:
    case SQLITE_NOTADB:
    case SQLITE_IOERR:
    case SQLITE_ERROR:  // another table layout
      return EOpened::Damaged;
    case SQLITE_BUSY:
      return EOpened::InUse;
    default:
      return EOpened::Closed;
  }
}

std::string StoreFile::SetAside() {
  Close();
  fs::path aside;
  // The first free number: with .damaged1 there it is .damaged2, so earlier ones stay.
  for (int i = 1; aside.empty() || fs::exists(aside); ++i) aside = Beside((".damaged" + std::to_string(i)).c_str());
  std::error_code missing;
  fs::rename(path, aside, missing);
  // Left in place, the log would be played into the copy that comes next.
  fs::rename(Beside("-wal"), aside.native() + "-wal", missing);
  return aside;
}

bool StoreFile::TakeCopy() {
  std::error_code missing;
  // The file may have vanished without a SetAside(), leaving its log behind.
  fs::remove(Beside("-wal"), missing);
  for (const char* copy : {COPY, OLDER_COPY}) {
    // The rename uses the copy up, so the next call goes on to the older one, and finally answers
    // false.
    fs::rename(Beside(copy), path, missing);
    if (!missing) return true;
  }
  return false;
}

bool StoreFile::Write(const std::vector<StoreChange>& changes) {
  if (changes.empty()) return true;
  if (Run("BEGIN") && WriteAll(changes) && Run("COMMIT")) return true;
  // SQLite ends a transaction by itself after some errors, and a failed BEGIN starts none.
  if (!sqlite3_get_autocommit(database)) Run("ROLLBACK");
  return false;
}

bool StoreFile::WriteAll(const std::vector<StoreChange>& changes) {
  Statement put =
      Prepare(database, "INSERT OR REPLACE INTO entry (key, value, checksum) VALUES (?1, ?2, checksum_of(?1, ?2))");
  Statement remove = Prepare(database, "DELETE FROM entry WHERE key = ?");
  for (const StoreChange& change : changes) {
    // A null value stands for a deleted key.
    sqlite3_stmt* statement = change.value.IsNull() ? remove.get() : put.get();
    BindText(statement, 1, change.key);
    if (!change.value.IsNull()) Bind(statement, 2, change.value);
    if (sqlite3_step(statement) != SQLITE_DONE) return false;
    // A statement must be reset before it can be bound and run for the next change.
    sqlite3_reset(statement);
  }
  return true;
}

// With synchronous = NORMAL a commit doesn't wait for the disk. The checkpoint does: it brings the
// log into the database file, forces both out and empties the log.
bool StoreFile::Sync() { return Run("PRAGMA wal_checkpoint(TRUNCATE)"); }

void StoreFile::CopyIfOld() {
  std::error_code missing;
  auto age = fs::file_time_type::clock::now() - fs::last_write_time(Beside(COPY), missing);
  // A copy 4 minutes old is left alone, one of 12 is replaced. So is one from the future, after
  // the clock was set back.
  if (!missing && age >= age.zero() && age < COPY_AGE) return;

  fs::path unfinished = Beside(UNFINISHED_COPY);
  // VACUUM INTO refuses a file that already holds something.
  fs::remove(unfinished, missing);
  Statement copy = Prepare(database, "VACUUM INTO ?");
  BindText(copy.get(), 1, unfinished.native());
  if (sqlite3_step(copy.get()) != SQLITE_DONE) return;
  // Opened once as a test, before it may push out an older copy.
  if (StoreFile(unfinished).Open([](std::string, Data) {}) != EOpened::Good) return;  // the older copies are better
  // The content goes to the disk before the names change, so that after a power cut no name stands
  // for half a copy.
  SyncPath(unfinished);
  // Until the next rename only the older name exists, and TakeCopy() looks there too.
  fs::rename(Beside(COPY), Beside(OLDER_COPY), missing);
  fs::rename(unfinished, Beside(COPY), missing);
  SyncPath(path.parent_path());
}

std::string StoreFile::Error() const { return sqlite3_errmsg(database); }

bool StoreFile::Run(const char* sql) { return sqlite3_exec(database, sql, nullptr, nullptr, nullptr) == SQLITE_OK; }

void StoreFile::Close() {
  // Every statement must be finalized by now, or SQLite refuses to close. Closing null does
  // nothing, so Open() can call this first.
  sqlite3_close(database);
  database = nullptr;
}

}  // namespace engine
