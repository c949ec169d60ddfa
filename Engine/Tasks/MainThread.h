#pragma once

#include <functional>

/// Brings work from other threads to the main thread.
namespace MainThread {

bool IsCurrent();
/// Runs `work` at the start of the next frame, in the order of posting. Any thread may post.
void Post(std::function<void()> work);
/// Runs `work` at once on the main thread; on another, waits until the next frame has run it. False
/// if the engine ended before that.
bool Call(const std::function<void()>& work);

// Called by the frame loop.
void RunPosted();
void Open();   ///< makes this the main thread
void Close();  ///< releases threads that wait in `Call`
void Clear();  ///< drops posted work

}  // namespace MainThread
