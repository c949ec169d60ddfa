#pragma once

#include <functional>

/// Brings work from other threads to the main thread.
namespace MainThread {

bool IsCurrent();
/// Runs `work` at the beginning of the next frame, in the order of posting. From any thread.
void Post(std::function<void()> work);
/// Runs `work` at once on the main thread; elsewhere waits until the next frame has run it. False
/// when the engine ended meanwhile and it never ran.
bool Call(const std::function<void()>& work);

// For the frame loop.
void RunPosted();
void Open();   ///< this thread is the main one from now on
void Close();  ///< releases all who wait in `Call`
void Clear();  ///< drops what was posted

}  // namespace MainThread
