import type { MouseEvent, ReactNode } from "react";
import { Link, type LinkProps } from "react-router";
import { LogoGraphic } from "#kit/icons/LogoGraphic.tsx";

type AuthFormFrameProps = {
  title?: ReactNode;
  subtitle?: ReactNode;
  /** A line above the form that leads elsewhere. */
  link?: ReactNode;
  /** A line below the form that leads back. */
  returnTo?: ReactNode;
  children?: ReactNode;
};

/** The column in which every sign-in page stands. Its fields are as high as its button, and large enough for a thumb. */
export const AuthFormFrame = ({ title, subtitle, link, returnTo, children }: AuthFormFrameProps) => (
  <div className="flex w-full flex-col px-6 py-16 sm:w-80 sm:px-0 sm:[&_.MuiOutlinedInput-input]:text-base sm:[&_.MuiOutlinedInput-root]:min-h-10">
    <LogoGraphic width="48" height="48" viewBox="-4 0 92 92" className="text-ink" />
    {title && <h1 className="mt-6 text-[32px]/10 font-bold tracking-[-0.035em] text-ink">{title}</h1>}
    {subtitle && <p className="mt-1 text-base text-muted">{subtitle}</p>}
    {link && <p className="mt-1 text-base text-muted">{link}</p>}
    <div className="mt-7">{children}</div>
    {returnTo && <p className="mt-5 text-center text-muted">{returnTo}</p>}
  </div>
);

/**
 * For what is pressed beside a field. Leaving a field brings up its message, which pushes the rest down, and the press
 * would miss; so the focus stays where it is.
 */
export const preventBlur = (event: MouseEvent) => event.preventDefault();

export const AuthLink = ({ className = "", ...props }: LinkProps) => (
  <Link {...props} onMouseDown={preventBlur} className={`rounded-sm font-semibold text-accent-ink hover:underline ${className}`} />
);
