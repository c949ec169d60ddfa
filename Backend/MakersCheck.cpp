#include "Backend/MakersCheck.h"

#include "Backend/Site/HostedContent.h"
#include "Engine/App/Engine.h"
#include "Engine/Scene/Scenes.h"
#include "Scripts/App/Root/GameManager.h"

std::vector<ContentCheck::Complaint> MakersCheck::Run(std::string_view rule) {
  // Managers read much of the content, and the root makes them.
  if (!GameManager::Exists()) {
    Scenes::Load("GameManagerScene");
    for (int frame = 0; frame < 2; ++frame) Engine::Running()->RunFrame(1.0 / 60);
  }
  // If hosted files are missing, only their table is checked, because all that refers to them
  // fails.
  return ContentCheck::Run(HostedContent::Add() ? rule : HostedContent::Rule);
}
