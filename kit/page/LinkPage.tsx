import type { ReactNode } from "react";
import { MarkdownViewer } from "../markdown/MarkdownViewer.tsx";
import { EmptyStateBox } from "./EmptyStateBox.tsx";
import { ExternalTray } from "./ExternalTray.tsx";
import { PageContainer } from "./PageContainer.tsx";
import { PageWrapper } from "./PageWrapper.tsx";

type LinkPageProps = {
  /** Id of the page's container. */
  id?: string;
  name?: string;
  /** Rendered below the name. */
  subtitle?: ReactNode;
  children: ReactNode;
};

/** Single-column page that visitors open by a link, to answer a form or a test. */
export const LinkPage = ({ id, name, subtitle, children }: LinkPageProps) => (
  <PageWrapper fullHeight isOverflow disableBackgroundLine>
    <ExternalTray isRow />
    <div id={id} className="h-fit w-full">
      <PageContainer maxWidth="public">
        {/* Reserves the space until the name is loaded. */}
        <h1 className="box-content min-h-[1lh] pt-13 pb-4 text-center text-[24px]/8 font-bold tracking-[-0.025em] wrap-anywhere text-ink sm:px-20 sm:pt-7 sm:pb-6 sm:text-[32px]/10 sm:tracking-[-0.035em]">
          {name}
        </h1>
        {subtitle}
        <div className="flex flex-col gap-3">{children}</div>
      </PageContainer>
    </div>
  </PageWrapper>
);

/** Introduction text. */
export const LinkText = ({ text }: { text?: string | null }) =>
  text && (
    <section className="rounded-lg border border-line bg-surface px-4 py-3 sm:px-5 sm:py-4">
      <MarkdownViewer text={text} className="text-base/6 wrap-anywhere" />
    </section>
  );

type LinkMessageProps = { icon: ReactNode; isFailed?: boolean; title: string; children: ReactNode };

/** Replaces the form after submitting, or if it is not available. */
export const LinkMessage = ({ icon, isFailed = false, title, children }: LinkMessageProps) => (
  <div role="status">
    <EmptyStateBox icon={icon} reason={isFailed ? "failed" : "nothing"} className="py-10 text-base">
      <h2 className="text-[20px]/7 font-bold tracking-[-0.02em] text-balance text-ink">{title}</h2>
      {children}
    </EmptyStateBox>
  </div>
);
