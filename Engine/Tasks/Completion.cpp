#include "Engine/Tasks/Completion.h"

#include "Engine/Core/Log.h"
#include "Engine/Tasks/MainThread.h"

void ReportSecondAnswer() {
  Log::Warning("A completion was answered twice; the second answer is dropped");
}
void AnswerLater(std::function<void()> answer) { MainThread::Post(std::move(answer)); }
