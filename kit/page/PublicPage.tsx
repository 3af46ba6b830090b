/*
 * Lays out a visitor page as one scrollable column below the company's name, with a honeycomb
 * behind the name on the start page only. The mask of the picture combines two gradients: the
 * first hides the middle, where the name is, and the second lets the lines fade out towards the
 * bottom. Their order matters, because the black end of the second has to cover the first.
 */
import type { ReactNode } from "react";
import { honeycombPath } from "../icons/honeycomb.ts";
import { PageContainer } from "./PageContainer.tsx";
import { PageWrapper } from "./PageWrapper.tsx";

const [left, top, columns, rows] = [-103.9, 0, 16, 4];
/**
 * Built once per module load and shared by all renders.
 */
const cells = honeycombPath(left, top, columns, rows);

/** Background cells around the name. */
const Cells = () => (
  <svg
    viewBox="0 0 1440 320"
    preserveAspectRatio="xMidYMin slice"
    fill="none"
    aria-hidden
    className="absolute inset-x-0 top-0 h-60 w-full sm:h-80"
  >
    <defs>
      <radialGradient id="public-middle" cy=".42" r=".62">
        <stop offset=".35" />
        <stop offset="1" stopColor="#fff" />
      </radialGradient>
      <linearGradient id="public-end" x2="0" y2="1">
        <stop offset=".3" stopOpacity="0" />
        <stop offset=".85" />
      </linearGradient>
      <mask id="public-cells">
        <rect width="1440" height="320" fill="url(#public-middle)" />
        <rect width="1440" height="320" fill="url(#public-end)" />
      </mask>
    </defs>
    <path d={cells} className="stroke-art" mask="url(#public-cells)" />
  </svg>
);

/**
 * `company` may be empty at first; the name's element keeps the height of one line.
 */
type PublicPageProps = {
  company: string;
  /** The start page, to which other pages link back. */
  isStartPage?: boolean;
  children: ReactNode;
};

/** Page for visitors: a single column below the company's name. */
export function PublicPage({ company, isStartPage = false, children }: PublicPageProps) {
  // Other pages use a paragraph, which leaves the `h1` to their own content.
  const Name = isStartPage ? "h1" : "p";
  // The line heights in here also determine the reserved space, as `min-h-[1lh]` is one line:
  // `/10` on phones and `/16` from "sm" on the start page. `box-content` keeps the padding out of
  // that minimum.
  const size = isStartPage
    ? "pt-11 pb-6 text-[32px]/10 tracking-[-0.035em] sm:pt-12 sm:pb-10 sm:text-[60px]/16 sm:tracking-[-0.045em]"
    : "pt-5 pb-6 text-[24px]/8 tracking-[-0.025em] sm:pt-4 sm:pb-8 sm:text-[32px]/10 sm:tracking-[-0.035em]";
  return (
    <PageWrapper fullHeight isOverflow disableBackgroundLine>
      {isStartPage && <Cells />}
      <div className="h-fit w-full">
        <PageContainer maxWidth="public">
          {/* Reserves the space until the name is loaded. */}
          <Name className={`box-content min-h-[1lh] text-center font-bold wrap-anywhere text-ink ${size}`}>{company}</Name>
          {children}
        </PageContainer>
      </div>
    </PageWrapper>
  );
}
