import type { ReactNode } from "react";

type CardTitleProps = {
  icon?: ReactNode;
  /** Wraps instead of truncating, for titles that are shown nowhere else. */
  isWrapped?: boolean;
  children: ReactNode;
};

/** Heading of a card with an optional icon. */
export const CardTitle = ({ icon, isWrapped = false, children }: CardTitleProps) => (
  <span className="flex min-w-0 items-center gap-2.5">
    {icon}
    <h2 className={`text-base font-semibold tracking-[-0.01em] text-ink ${isWrapped ? "py-2 wrap-anywhere" : "truncate"}`}>{children}</h2>
  </span>
);
