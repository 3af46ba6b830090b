/*
 * Renders the heading of a page: an optional line above, then the title with its count or a
 * spinner, and controls pushed to the far end. The title takes the remaining width and can shrink,
 * while the count, spinner and controls keep their size.
 */
import { ChevronRightRegular } from "@fluentui/react-icons";
import Box, { type BoxProps } from "@mui/material/Box";
import type { TypographyProps } from "@mui/material/Typography";
import type { ReactNode } from "react";
import type { RequestStatus } from "#core/requests/errors.ts";
import { Spinner } from "../feedback/Spinner.tsx";
import { OverflowText } from "../text/OverflowText.tsx";

type PageTitleHeaderProps = {
  title?: ReactNode;
  /** Number of items, as text. */
  count?: string;
  /**
   * Only "loading" changes the output: a spinner takes the place of the count. Other values show
   * the count if there is one.
   */
  status?: RequestStatus;
  /** Controls at the end of the title's line. */
  end?: ReactNode;
  /** Line above the title, usually a back link. */
  subtitle?: ReactNode;
  /**
   * Spread after the default classes, so a `className` in here replaces them, including the flex
   * layout.
   */
  subtitleProps?: BoxProps;
  /**
   * Changes the look only; the element stays an `h1`. The tighter line height applies to "h5"
   * alone.
   */
  variant?: TypographyProps["variant"];
  disableMargin?: boolean;
};

/**
 * `count` is tested for truthiness. As a string, "0" still appears, whereas an empty string hides
 * both the chevron and the count.
 */
export function PageTitleHeader(props: PageTitleHeaderProps) {
  const { title, count, status, end, subtitle, subtitleProps, variant = "h5", disableMargin } = props;
  return (
    <header className={`relative z-10 flex flex-none flex-col ${disableMargin ? "" : "mt-3 mb-4 lg:mt-0"}`}>
      {subtitle && (
        <Box className="flex min-h-6 items-center" {...subtitleProps}>
          {subtitle}
        </Box>
      )}
      <div className="flex items-center gap-4">
        <div className="flex min-w-0 items-center gap-1 text-(--on-band)">
          <OverflowText variant={variant} component="h1" className={variant === "h5" ? "leading-8!" : undefined}>
            {title}
          </OverflowText>
          {count && <ChevronRightRegular fontSize={20} className="flex-none text-faint" />}
          {status === "loading" ? (
            <Spinner size={18} color="inherit" className="ml-1 flex-none text-muted" />
          ) : (
            count && <span className="flex-none text-[20px]/[28px] tracking-[-0.02em] text-muted">{count}</span>
          )}
        </div>
        {end && <div className="ml-auto flex flex-none items-center gap-1">{end}</div>}
      </div>
    </header>
  );
}
