import { MegaphoneRegular } from "@fluentui/react-icons";
import { textBlock } from "../text/index.ts";

/** Highlighted note. Its theme is only visible in exported text, see `exchange.ts`. */
export const callout = textBlock("callout", {
  type: "Callout",
  name: "callout",
  icon: MegaphoneRegular,
  shortcuts: ["<"],
  create: () => ({ props: { theme: "default" } }),
  className: "rounded-lg bg-press px-4 py-3 text-ink",
});
