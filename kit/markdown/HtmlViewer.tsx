import { memo, Suspense } from "react";
import { lazyNamed } from "#core/lazy.ts";
import { PlainOnFailure } from "./PlainOnFailure.tsx";

const ForeignHtml = lazyNamed(() => import("./ForeignHtml.tsx"), "ForeignHtml");

type HtmlViewerProps = {
  html: string;
  /** Plain text, shown if rendering fails. */
  plain: string;
  /** Renders only the first top-level element with one of these tags. Without a match, everything is rendered. */
  firstOf?: readonly string[];
  /** Attached images by their URLs in the HTML. */
  pictures?: Record<string, string>;
  className?: string;
};

/** Displays external HTML, such as a received email. */
export const HtmlViewer = memo(function HtmlViewer({ html, plain, firstOf, pictures, className = "" }: HtmlViewerProps) {
  const plainText = <div className="whitespace-pre-line">{plain}</div>;
  return (
    <article className={`markdown ${className}`}>
      <PlainOnFailure text={html} plain={plainText}>
        <Suspense fallback={<div className="invisible">{plainText}</div>}>
          <ForeignHtml {...{ html, firstOf, pictures }} />
        </Suspense>
      </PlainOnFailure>
    </article>
  );
});
