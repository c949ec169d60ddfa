#pragma once

#include <exception>
#include <functional>
#include <string>
#include <string_view>

/// The program's log, for all threads. Lines also go to the standard error stream, or to a
/// `LogFile`. Listeners run on the main thread; what a listener logs goes only to the other
/// listeners.
namespace Log {

enum class Kind { Message, Warning, Error, Exception };

struct Entry {
  Kind kind = Kind::Message;
  std::string text;
  std::string stack;  ///< of errors and exceptions: function names, innermost first
};

void Message(std::string_view text);
void Warning(std::string_view text);
[[clang::not_tail_called]] void Error(std::string_view text);  // the caller stays on the stack
/// Logs an error that escaped game code. `place` says where: "Board.Tick", "listener of
/// PopupEvent".
void Exception(std::string_view place, const std::exception& error);
/// Logs the error that is being handled. Meant for the last `catch` around game code.
void CurrentException(std::string_view place);

using Listener = std::function<void(const Entry&)>;
/// Returns the number for `StopListening`.
int Listen(Listener listener);
void StopListening(int number);
/// Passes what other threads have logged to the listeners. The frame loop calls it.
void Deliver();

}  // namespace Log
