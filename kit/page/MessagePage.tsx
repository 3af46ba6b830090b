/*
 * Shows a centred message over a decorative honeycomb, inside the scrollable `PageWrapper`. The
 * mask leaves the middle of the picture empty, is strongest at 72% of the gradient's radius and
 * weakens again towards the corners, so the lines don't run behind the text. The gradient and mask
 * are referenced by document-wide ids, which have to stay unique on the page.
 */
import type { ReactNode } from "react";
import { honeycombPath } from "../icons/honeycomb.ts";
import { PageBody } from "./PageBody.tsx";
import { PageContainer } from "./PageContainer.tsx";
import { PageWrapper } from "./PageWrapper.tsx";

/**
 * Left and top are negative, outside the 1440 × 900 `viewBox` of the picture.
 */
const [left, top, columns, rows] = [-111.4, -45, 16, 12];
/**
 * Computed once when the module loads, since it depends on constants only; renders reuse the path.
 */
const cells = honeycombPath(left, top, columns, rows);

/** Background cells around the message. */
const Cells = () => (
  <svg viewBox="0 0 1440 900" preserveAspectRatio="xMidYMid slice" fill="none" aria-hidden className="absolute inset-0 size-full">
    <defs>
      <radialGradient id="message-fade" r=".62">
        <stop offset=".42" stopColor="#fff" stopOpacity="0" />
        <stop offset=".72" stopColor="#fff" stopOpacity=".9" />
        <stop offset="1" stopColor="#fff" stopOpacity=".35" />
      </radialGradient>
      <mask id="message-cells">
        <rect width="1440" height="900" fill="url(#message-fade)" />
      </mask>
    </defs>
    <path d={cells} className="stroke-art" mask="url(#message-cells)" />
  </svg>
);

/**
 * Each entry of `texts` becomes its own paragraph, keyed by its index. Without `children`, the
 * button row and its margin are omitted.
 */
type MessagePageProps = { picture?: ReactNode; title: ReactNode; texts?: ReactNode[]; children?: ReactNode };

/** Full-page message, with buttons below the texts. */
export const MessagePage = ({ picture, title, texts = [], children }: MessagePageProps) => (
  <PageWrapper fullHeight isOverflow disableBackgroundLine className="overflow-x-hidden">
    <Cells />
    <PageContainer maxWidth="sm" fullHeight disablePadding>
      <div className="my-auto">
        <PageBody textCenter>
          <div className="flex flex-col items-center">
            {picture}
            <h1 className="mt-5 text-[24px]/8 font-bold tracking-[-0.025em] text-ink">{title}</h1>
            {texts.map((text, index) => (
              <p key={index} className="mt-2 text-base text-balance text-muted">
                {text}
              </p>
            ))}
            {children && <div className="mt-6 flex flex-col gap-2 sm:flex-row">{children}</div>}
          </div>
        </PageBody>
      </div>
    </PageContainer>
  </PageWrapper>
);
