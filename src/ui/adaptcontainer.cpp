/*
 * Creates a layer and pins it to a place of the visible screen.
 */
#include "ui/adaptcontainer.h"

#include "enginewrap/visiblerect.h"
#include "ui/gamequeries.h"

std::shared_ptr<AdaptContainer> AdaptContainer::create(Adapter place, Size size, bool add) {
  auto container = std::make_shared<AdaptContainer>(size);
  // The same shares serve as anchor and as place on the screen, so a corner of the layer meets
  // that corner.
  const Point at = anchorPoint(place);
  container->setAnchor(at);
  container->setAnchorCounts(true);
  container->setPosition(VisibleRect::at(at.x, at.y));
  if (add) gameQueries->currentScene()->addChild(container, 11);
  return container;
}
