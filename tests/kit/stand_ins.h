#pragma once

#include "engine/container/container.h"
#include "engine/platform/device.h"
#include "services/network/internet_connection.h"
#include "services/parental/parental_control.h"
#include "ui/dialogs/system_dialog_service.h"

// Services that tests bind in place of those that would ask a grown-up.

/// Keeps the dialog that would be seen, for the test to answer.
class TestDialogs : public engine::Service, public UI::ISystemDialogService {
  REFLECTED(TestDialogs)
 public:
  void Show(const UI::MobileSystemDialog& dialog) override {
    shown = dialog;
    OnShowSystemDialog();
  }
  void Answer(std::size_t button) {
    const engine::Action<> action = shown.value().Buttons.at(button).Action;
    shown.reset();
    action();
    OnHideSystemDialog();
  }

  std::optional<UI::MobileSystemDialog> shown;
};

/// Lets everybody through.
class OpenGate : public engine::Service, public Services::IParentalControl {
  REFLECTED(OpenGate)
 public:
  bool IsShowed() const override { return false; }
  std::string Question() const override { return ""; }
  void ControlTransition(engine::Action<> transition, Services::ParentalControlShowMode) override { transition(); }
};

/// There, unless a test says otherwise; it shows no messages.
class TestInternet : public engine::Service, public Services::IInternetConnection {
  REFLECTED(TestInternet)
 public:
  bool IsInternetExists() const override { return exists; }
  void CheckConnection(engine::Action<> success, engine::Action<> failure, Services::LostInternetMessage) override {
    exists ? success() : failure();
  }
  void ShowLostInternetMessage(Services::LostInternetMessage, engine::Action<>) override {}
  void OpenLink(const std::string& address) override { engine::Device::OpenLink(address); }

  bool exists = true;
};
