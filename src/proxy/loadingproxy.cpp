#include "proxy/loadingproxy.h"

#include "config/zorder.h"
#include "proxy/sceneproxy.h"

void LoadingProxy::Create(const std::string& key) {
  auto& veil = veils_[key];
  if (veil) return;
  const auto made = Mumloading::create();
  veil = made;
  sceneProxy->GetCurrentScene()->addChild(made, ZORDER_MUM_LOADING);
}

void LoadingProxy::Clear(const std::string& key) {
  const auto veil = veils_.extract(key);
  if (veil && veil.mapped()) veil.mapped()->ClearSelf();
}
