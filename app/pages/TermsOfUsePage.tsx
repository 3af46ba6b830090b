/*
 * Renders the terms of use from the data in `termsOfUse` as nested headings, paragraphs and lists.
 * The page walks the sections and hands each part to `Part`, and `ParagraphText` splits a
 * paragraph into segments that become text, bold terms or links. The header around the article is
 * translated, while the article itself is marked as English for browsers and screen readers.
 */
import { ArrowLeftRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router";
import { CardBox } from "#kit/card/CardBox.tsx";
import { ExternalTray } from "#kit/page/ExternalTray.tsx";
import { PageBody } from "#kit/page/PageBody.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { ThemeExternalToolItem } from "../layout/tray/choiceTools.tsx";
import { termsOfUse, type TermsParagraph, type TermsPart, type TermsSegment } from "./termsOfUse.ts";

/**
 * Tests for a string first because `in` throws on a string. A link has no `bold` key, so it is
 * what remains after both checks.
 */
function Segment({ segment }: { segment: TermsSegment }) {
  if (typeof segment === "string") return segment;
  if ("bold" in segment) return <strong className="font-semibold text-ink">{segment.text}</strong>;
  return (
    <a href={segment.href} target="_blank" rel="noreferrer" className="font-semibold text-accent-ink">
      {segment.text}
    </a>
  );
}

/**
 * Puts the segments next to each other without adding a space. Index keys are enough because the
 * text is constant and never reordered.
 */
const ParagraphText = ({ paragraph }: { paragraph: TermsParagraph }) =>
  paragraph.map((segment, index) => <Segment key={index} segment={segment} />);

/**
 * Prints heading, paragraphs and list in this fixed order, whatever the order of the fields in the
 * data. A part without paragraphs, such as the phone numbers, falls back to an empty array, so
 * `map` still works.
 */
const Part = ({ part: { heading, paragraphs = [], list } }: { part: TermsPart }) => (
  <>
    {heading && <h4 className="mt-6 text-base font-semibold text-ink">{heading}</h4>}
    {paragraphs.map((paragraph, index) => (
      <p key={index} className="mt-2">
        <ParagraphText paragraph={paragraph} />
      </p>
    ))}
    {list && (
      <ul className="mt-2 list-disc pl-5">
        {list.map((item, index) => (
          <li key={index}>
            <ParagraphText paragraph={item} />
          </li>
        ))}
      </ul>
    )}
  </>
);

function BackButton() {
  const { t } = useTranslation("core");
  const navigate = useNavigate();
  // The first page of a tab has no previous client page.
  const isFirst = useLocation().key === "default";
  // Going back one entry from the first page would leave the client or do nothing, so that case
  // opens the start page instead.
  return (
    <button
      type="button"
      onClick={() => void (isFirst ? navigate("/") : navigate(-1))}
      className="inline-flex h-6 items-center gap-1 text-xs text-muted hover:text-ink"
    >
      <ArrowLeftRegular fontSize={16} />
      {t("core:pages.termsAndConditions.buttons.goBack")}
    </button>
  );
}

export function TermsOfUsePage() {
  const { t } = useTranslation("core");
  // Section headings double as React keys below, so two sections must not share one.
  const { title, updated, greeting, introduction, sections } = termsOfUse;
  return (
    <PageWrapper fullHeight isOverflow>
      <ExternalTray tools={[ThemeExternalToolItem]} />
      <PageContainer maxWidth="2lg">
        <PageTitleHeader title={t("core:pages.termsAndConditions.title")} subtitle={<BackButton />} />
        <PageBody disablePadding>
          <CardBox>
            <article lang="en" className="mx-auto max-w-[720px] py-4 text-[14px]/6 sm:py-8">
              <h2 className="text-center text-[24px]/8 font-bold tracking-[-0.025em] text-ink">{title}</h2>
              <p className="mt-2 text-center text-xs text-muted">{updated}</p>
              <p className="mt-6 font-semibold text-ink">{greeting}</p>
              <p className="mt-2">
                <ParagraphText paragraph={introduction} />
              </p>
              {sections.map(({ heading, parts }) => (
                <section key={heading}>
                  <h3 className="mt-10 text-[20px]/7 font-bold tracking-[-0.022em] text-ink">{heading}</h3>
                  {parts.map((part, index) => (
                    <Part key={index} part={part} />
                  ))}
                </section>
              ))}
            </article>
          </CardBox>
        </PageBody>
      </PageContainer>
    </PageWrapper>
  );
}
