import type { ReactNode } from "react";
import { OverflowText } from "#kit/text/OverflowText.tsx";

export type WidgetFrameProps = {
  title: string;
  /** Shown after the title if there is space. */
  subtitle?: ReactNode;
  /** Buttons at the end of the title's line. */
  tools?: ReactNode;
  children: ReactNode;
};

/** Lays out a widget with a title and its content. */
export const WidgetFrame = ({ title, subtitle, tools, children }: WidgetFrameProps) => (
  <section aria-label={title} className="flex size-full min-w-0 flex-col overflow-hidden rounded-lg border border-line bg-surface">
    <header className="flex h-11 flex-none items-center gap-0.5 pr-1 pl-4 sm:pr-2 sm:pl-5">
      <OverflowText component="h2" className="text-sm! font-semibold! tracking-[-0.01em]! text-ink">
        {title}
      </OverflowText>
      {subtitle && <small className="ml-2 truncate text-xs text-muted max-sm:hidden">{subtitle}</small>}
      <div className="ml-auto flex flex-none items-center gap-0.5">{tools}</div>
    </header>
    {children}
  </section>
);
