import { memo, Suspense } from "react";
import { lazyNamed } from "#core/lazy.ts";
import "./markdown.css";
import { PlainOnFailure } from "./PlainOnFailure.tsx";

const ForeignHtml = lazyNamed(() => import("./ForeignHtml.tsx"), "ForeignHtml");

/** A page that a stranger sent, as a text among others; `plain` says the same where it cannot be drawn. */
export const HtmlViewer = memo(function HtmlViewer({ html, plain, className = "" }: { html: string; plain: string; className?: string }) {
  const words = <div className="whitespace-pre-line">{plain}</div>;
  return (
    <article className={`markdown ${className}`}>
      <PlainOnFailure text={html} plain={words}>
        <Suspense fallback={<div className="invisible">{words}</div>}>
          <ForeignHtml html={html} />
        </Suspense>
      </PlainOnFailure>
    </article>
  );
});
