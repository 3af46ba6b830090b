import type { ReactNode } from "react";

type CardTitleProps = {
  icon?: ReactNode;
  /** It takes as many lines as it needs: somebody has written it, and it stands nowhere else. */
  isWhole?: boolean;
  children: ReactNode;
};

/** The heading of a card, with an icon before it where that tells more. */
export const CardTitle = ({ icon, isWhole = false, children }: CardTitleProps) => (
  <span className="flex min-w-0 items-center gap-2.5">
    {icon}
    <h2 className={`text-base font-semibold tracking-[-0.01em] text-ink ${isWhole ? "py-2 wrap-anywhere" : "truncate"}`}>{children}</h2>
  </span>
);
