import { isValidElement, type ReactNode } from "react";

/** Returns the text of React content, for places that only support text. */
export function textOf(content: ReactNode): string {
  if (typeof content === "string" || typeof content === "number") return String(content);
  if (Array.isArray(content)) return content.map(textOf).filter(Boolean).join(" ");
  return isValidElement<{ children?: ReactNode }>(content) ? textOf(content.props.children) : "";
}
