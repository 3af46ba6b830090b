import type { Mark } from "#common/document/types.ts";

/** Tag and classes of each text mark, in viewer and editor. */
export const markStyles = {
  bold: { tag: "strong", look: "font-semibold text-ink" },
  italic: { tag: "em", look: "italic" },
  underline: { tag: "u", look: "underline underline-offset-2" },
  strike: { tag: "s", look: "line-through" },
  code: { tag: "code", look: "rounded-sm bg-press px-1 py-0.5 font-mono text-[0.86em] text-ink" },
} as const satisfies { [mark in Mark]: { tag: string; look: string } };

export const linkClassName = "cursor-pointer text-accent-ink underline underline-offset-2";
/** Hides the opener and referrer from linked pages. */
export const linkAttributes = { target: "_blank", rel: "noopener noreferrer", className: linkClassName };
