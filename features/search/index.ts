import { feature } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";

export default feature({
  key: "search",
  texts: (language) => import(`./texts/${language}.ts`),
  layout: {
    tray: [
      {
        component: lazyNamed(() => import("./SearchToolItem.tsx"), "SearchToolItem"),
        ordering: 10,
        // on narrow screens, the item moves into the tray's menu, which a click on it closes
        separate: "md",
        hiddenAfterClick: true,
      },
    ],
  },
});
