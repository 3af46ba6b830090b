import { memo, Suspense } from "react";
import { lazyNamed } from "#core/lazy.ts";
import { PlainOnFailure } from "./PlainOnFailure.tsx";

const ForeignHtml = lazyNamed(() => import("./ForeignHtml.tsx"), "ForeignHtml");

type HtmlViewerProps = {
  html: string;
  /** Says the same where it cannot be drawn. */
  plain: string;
  /** Of several pieces only the first one with one of these tags is drawn, if there is any. */
  firstOf?: readonly string[];
  /** The pictures that came with it, by the addresses that it has for them. */
  pictures?: Record<string, string>;
  className?: string;
};

/** A page that a stranger sent, as a text among others. */
export const HtmlViewer = memo(function HtmlViewer({ html, plain, firstOf, pictures, className = "" }: HtmlViewerProps) {
  const words = <div className="whitespace-pre-line">{plain}</div>;
  return (
    <article className={`markdown ${className}`}>
      <PlainOnFailure text={html} plain={words}>
        <Suspense fallback={<div className="invisible">{words}</div>}>
          <ForeignHtml {...{ html, firstOf, pictures }} />
        </Suspense>
      </PlainOnFailure>
    </article>
  );
});
