import type { Mark } from "#common/document/types.ts";

/** Tag and classes of each text mark, in viewer and editor. */
export const markStyles = {
  bold: { tag: "strong", className: "font-semibold text-ink" },
  italic: { tag: "em", className: "italic" },
  underline: { tag: "u", className: "underline underline-offset-2" },
  strike: { tag: "s", className: "line-through" },
  code: { tag: "code", className: "rounded-sm bg-press px-1 py-0.5 font-mono text-[0.86em] text-ink" },
} as const satisfies { [mark in Mark]: { tag: string; className: string } };

export const linkClassName = "cursor-pointer text-accent-ink underline underline-offset-2";
/** Hides the opener and referrer from linked pages. */
export const linkAttributes = { target: "_blank", rel: "noopener noreferrer", className: linkClassName };
