import { MegaphoneRegular } from "@fluentui/react-icons";
import { textBlock } from "../text/index.ts";

/** A note that stands out. Its theme shows only where the text leaves the system, see `exchange.ts`. */
export const callout = textBlock("callout", {
  type: "Callout",
  name: "callout",
  icon: MegaphoneRegular,
  shortcuts: ["<"],
  create: () => ({ props: { theme: "default" } }),
  look: "rounded-lg bg-press px-4 py-3 text-ink",
});
