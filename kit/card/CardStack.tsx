import type { ComponentProps } from "react";

/** Vertical stack of cards. Adjacent closed ones form a list. */
export const CardStack = ({ className = "", ...props }: ComponentProps<"div">) => (
  <div {...props} className={`CardStack flex flex-col gap-2 ${className}`} />
);
