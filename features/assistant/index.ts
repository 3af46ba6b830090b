import { feature } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { buildSettings } from "#core/settings.ts";

const tool = {
  component: lazyNamed(() => import("./AssistantToolItem.tsx"), "AssistantToolItem"),
  ordering: 9,
  // in narrower windows, the tool is in the tray's menu, which a click on the tool closes
  separate: "md",
  hiddenAfterClick: true,
} as const;

export default feature({
  key: "assistant",
  texts: (language) => import(`./texts/${language}.ts`),
  layout: { tray: buildSettings.assistant ? [tool] : [] },
});
