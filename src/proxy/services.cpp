/*
 * Creates the services under the given owner, then connects the hooks of the widgets and the
 * router to them. The hooks look a service up when they are called, not when they are set.
 */
#include "proxy/services.h"

#include "message/router.h"
#include "proxy/callserver.h"
#include "proxy/loadingproxy.h"
#include "proxy/numberactionproxy.h"
#include "proxy/popupmanager.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "proxy/sensorproxy.h"
#include "proxy/serviceproxy.h"
#include "proxy/sheetindex.h"
#include "proxy/uimanager.h"
#include "ui/gamequeries.h"

void makeServices(Owner& owner) {
  owner.make<PopupManager>();
  owner.make<ResourceProxy>();
  owner.make<SheetIndex>();
  owner.make<SceneProxy>();
  owner.make<UIManager>();
  owner.make<ServiceProxy>();
  owner.make<SensorProxy>();
  owner.make<LoadingProxy>();
  owner.make<NumberActionProxy>();

  gameQueries->currentScene = [] { return sceneProxy->GetCurrentScene(); };
  router->tellFailure = toastFailure;
  // Uses another name than the veil of ServiceProxy, so that the two are raised and cleared
  // separately.
  router->waits.veil = [](bool up) {
    if (up) {
      loadingProxy->Create("rpc_call");
    } else {
      loadingProxy->Clear("rpc_call");
    }
  };
}
