import type { MouseEvent, ReactNode } from "react";
import { Link, type LinkProps } from "react-router";
import { LogoGraphic } from "#kit/icons/LogoGraphic.tsx";

type AuthFormFrameProps = {
  title?: ReactNode;
  subtitle?: ReactNode;
  /** Link above the form. */
  link?: ReactNode;
  /** Link back, below the form. */
  returnTo?: ReactNode;
  children?: ReactNode;
};

/** Lays out every sign-in page. Fields are as high as the button, so that they are easy to tap. */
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
 * Keeps the focus in a field while a button is pressed. Otherwise the field's error would appear on blur and move the button away from the
 * pointer.
 */
export const preventBlur = (event: MouseEvent) => event.preventDefault();

export const AuthLink = ({ className = "", ...props }: LinkProps) => (
  <Link {...props} onMouseDown={preventBlur} className={`rounded-sm font-semibold text-accent-ink hover:underline ${className}`} />
);
