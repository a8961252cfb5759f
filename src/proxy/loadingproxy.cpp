/*
 * Hangs a veil over the current scene for each key and removes it when the same key is cleared.
 */
#include "proxy/loadingproxy.h"

#include "config/zorder.h"
#include "proxy/sceneproxy.h"

void LoadingProxy::Create(const std::string& key) {
  if (veils_.contains(key)) return;
  const auto veil = Mumloading::create();
  veils_[key] = veil;
  sceneProxy->GetCurrentScene()->addChild(veil, ZORDER_MUM_LOADING);
}

void LoadingProxy::Clear(const std::string& key) {
  const auto veil = veils_.extract(key);
  // The key may be unknown, or its veil already gone with the scene.
  if (veil && veil.mapped()) veil.mapped()->ClearSelf();
}
