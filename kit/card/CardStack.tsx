import type { ComponentProps } from "react";

/** Cards below each other; closed ones close up into one list. */
export const CardStack = ({ className = "", ...props }: ComponentProps<"div">) => (
  <div {...props} className={`CardStack flex flex-col gap-2 ${className}`} />
);
