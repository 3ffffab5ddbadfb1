/*
 * Carries web requests from the game's thread to a single worker thread that runs them with curl,
 * and brings the answers back in the world's input phase. Both sides share each transfer: the
 * worker fills in the answer and then raises `done`, after which the game reads it and calls the
 * reply. When the asker is gone, the game raises `dropped` instead, and the worker lets go. New
 * transfers cross over in a list under a mutex, followed by a wake-up call.
 */
#include "engine/net/web.h"

#include <curl/curl.h>

#include <atomic>
#include <mutex>
#include <thread>

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/net/web_address.h"

namespace engine {

// One request on its way. The worker has it until `done`; the game only raises `dropped`.
struct Web::Transfer {
  explicit Transfer(WebRequest request);
  ~Transfer() {
    curl_easy_cleanup(curl);
    curl_slist_free_all(headers);
  }
  Transfer(const Transfer&) = delete;
  void Finish(CURLcode code);

  // Curl keeps pointers to the body, so the request must stay unchanged as long as the handle is
  // in use.
  WebRequest request;
  WebAnswer answer;
  // Once `done` is seen, the answer no longer changes and the game may read it without a lock.
  std::atomic<bool> done = false, dropped = false;
  CURL* curl = curl_easy_init();

 private:
  static size_t Take(const char* bytes, size_t, size_t count, void* transfer);
  curl_slist* headers = nullptr;
  // Remembers why Take stopped the transfer, because curl itself would only report a failed write.
  bool tooLarge = false;
};

Web::Transfer::Transfer(WebRequest asked) : request(std::move(asked)) {
  // The pairs ("a", "b c") and ("d", "e") become a=b%20c&d=e.
  for (const auto& [name, value] : request.form)
    request.body += (request.body.empty() ? "" : "&") + EscapeUrl(name) + "=" + EscapeUrl(value);
  for (const auto& [name, value] : request.headers) headers = curl_slist_append(headers, (name + ": " + value).c_str());

  bool secure = request.url.starts_with("https:");
  curl_easy_setopt(curl, CURLOPT_URL, request.url.c_str());
  curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
  // A url that starts with "https:" may be redirected only to https, so the rest of the way stays
  // encrypted.
  curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, secure ? "https" : "http,https");
  curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, long{request.followsRedirects});
  if (auto address = WebAddress::Parse(request.url); address && address->IsNearby())
    curl_easy_setopt(curl, CURLOPT_PROXY, "");
  curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 5L);
  // Curl must not use signals for its time limits, as this runs beside other threads.
  curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(curl, CURLOPT_QUICK_EXIT, 1L);  // the game's end does not wait for a name server
  curl_easy_setopt(curl, CURLOPT_ACCEPT_ENCODING, "");
  curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, static_cast<long>(request.seconds * 1000));
  curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers);
  // This is how FinishDone gets from curl's handle back to the transfer.
  curl_easy_setopt(curl, CURLOPT_PRIVATE, this);
  curl_easy_setopt(curl, CURLOPT_WRITEDATA, this);
  curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, &Take);
  if (!request.body.empty()) {
    // The size is given explicitly, so a body may contain zero bytes. Setting the fields also
    // turns the request into a post.
    curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
    curl_easy_setopt(curl, CURLOPT_POSTFIELDS, request.body.data());
  }
}

// Curl hands over the answer piece by piece. Returning less than `count` makes it break off, so an
// answer is dropped as soon as it passes the limit; one of exactly that size is taken.
size_t Web::Transfer::Take(const char* bytes, size_t, size_t count, void* transfer) {
  auto& self = *static_cast<Transfer*>(transfer);
  self.tooLarge = self.answer.body.size() + count > self.request.size;
  if (self.tooLarge) return 0;
  self.answer.body.append(bytes, count);
  return count;
}

void Web::Transfer::Finish(CURLcode code) {
  long status = 0;
  curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
  answer.status = static_cast<int>(status);
  // Our own limit is asked first, since curl's code then only tells of the failed write.
  if (tooLarge)
    answer.error = "the answer is too large";
  else if (code != CURLE_OK)
    answer.error = curl_easy_strerror(code);
  else if (status < 200 || status >= 300)
    answer.error = "status " + std::to_string(status);
  // Must stay the last step: from here on the game's thread may read the answer.
  done = true;
}

// Runs all transfers on one thread.
class Web::Worker {
 public:
  Worker() : thread([this] { Work(); }) {}
  // The thread has to end before the multi handle goes. Work takes the transfers still active out
  // of it on its way out.
  ~Worker() {
    ending = true;
    Wake();
    thread.join();
    curl_multi_cleanup(multi);
  }
  // The transfer is in the list before the wake-up, so the worker finds it in its next round.
  void Add(std::shared_ptr<Transfer> transfer) {
    {
      std::lock_guard lock(mutex);
      fresh.push_back(std::move(transfer));
    }
    Wake();
  }
  // May be called from any thread. If the worker is not in its poll just then, the next poll
  // returns at once, so no call is lost.
  void Wake() { curl_multi_wakeup(multi); }

 private:
  void Work() {
    while (!ending) {
      TakeFresh();
      int running = 0;
      curl_multi_perform(multi, &running);
      FinishDone();
      // A handle must leave the multi handle before the worker gives up its share, which may be
      // the last and would destroy it.
      std::erase_if(active, [this](const auto& transfer) {
        bool over = transfer->done || transfer->dropped;
        if (over) curl_multi_remove_handle(multi, transfer->curl);
        return over;
      });
      // Sleeps until a socket stirs, a wake-up comes or a second has passed.
      curl_multi_poll(multi, nullptr, 0, 1000, nullptr);
    }
    for (const auto& transfer : active) curl_multi_remove_handle(multi, transfer->curl);
  }
  void TakeFresh() {
    std::lock_guard lock(mutex);
    for (auto& transfer : fresh) {
      curl_multi_add_handle(multi, transfer->curl);
      active.push_back(std::move(transfer));
    }
    fresh.clear();
  }
  void FinishDone() {
    int left = 0;
    while (CURLMsg* message = curl_multi_info_read(multi, &left)) {
      Transfer* transfer = nullptr;
      curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
      // The handle is not removed here but in Work, because removing it would invalidate the
      // message being read.
      transfer->Finish(message->data.result);
    }
  }

  CURLM* multi = curl_multi_init();
  std::atomic<bool> ending = false;
  std::mutex mutex;
  // `fresh` belongs to both threads and needs the mutex. `active` is touched by the worker's
  // thread alone while it runs.
  std::vector<std::shared_ptr<Transfer>> fresh, active;
  // Declared last, so that everything the thread uses exists before it starts.
  std::thread thread;
};

Web::Web(World& world) : worker(std::make_unique<Worker>()) {
  world.At(EPhase::Input, [this] { TakeAnswers(); });
}

// Stands here because Worker is complete only in this file.
Web::~Web() = default;

void Web::Ask(WebRequest request, Reply<const WebAnswer&> reply) {
  auto transfer = std::make_shared<Transfer>(std::move(request));
  waiting.push_back({transfer, std::move(reply)});
  worker->Add(std::move(transfer));
}

// Requests that a reply makes in turn are awaited too, because the list is looked at again after
// the replies have run.
void Web::AwaitAnswers() {
  for (TakeAnswers(); !waiting.empty(); TakeAnswers()) std::this_thread::sleep_for(std::chrono::microseconds(200));
}

// Answered requests are first moved out of `waiting` and only then replied to. A reply may call
// Ask, which appends to `waiting` and would upset the loop over it.
void Web::TakeAnswers() {
  std::vector<Waiting> answered;
  std::erase_if(waiting, [&](Waiting& asked) {
    bool done = asked.transfer->done;
    if (done) answered.push_back(std::move(asked));
    if (done || asked.reply.IsWanted()) return done;
    asked.transfer->dropped = true;
    worker->Wake();
    return true;
  });
  for (const Waiting& asked : answered) {
    const WebAnswer& answer = asked.transfer->answer;
    const auto log = asked.transfer->request.warns ? LogWarning : LogInfo;
    if (!answer.IsGood()) log(HostOf(asked.transfer->request.url) + " gave no good answer: " + answer.error);
    asked.reply(answer);
  }
}

std::string HostOf(std::string_view url) {
  size_t host = url.find("://");
  if (host == url.npos) return "an address without a host";
  std::string_view scheme = url.substr(0, host + 3);
  std::string_view rest = url.substr(host + 3);
  rest = rest.substr(0, rest.find_first_of("/?#\\"));
  size_t user = rest.rfind('@');
  return std::string(scheme) + std::string(user == rest.npos ? rest : rest.substr(user + 1));
}

std::string EscapeUrl(std::string_view text) {
  static const char DIGITS[] = "0123456789ABCDEF";
  std::string escaped;
  // Unsigned, since bytes above 127 would otherwise give a negative index into DIGITS. An "ä" in
  // UTF-8 becomes %C3%A4.
  for (unsigned char c : text) {
    bool plain = (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') ||
                 std::string_view("-_.~").find(static_cast<char>(c)) != std::string_view::npos;
    if (plain)
      escaped += static_cast<char>(c);
    else
      (escaped += '%') += {DIGITS[c >> 4], DIGITS[c & 15]};
  }
  return escaped;
}

}  // namespace engine
