import { useId, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { CardBox, type CardBoxProps } from "#kit/card/CardBox.tsx";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";

type QuestionCardProps = Pick<CardBoxProps, "disablePadding" | "headerProps" | "cardProps"> & {
  number: number;
  question: string;
  isRequired?: boolean | null;
  /** The answer, which the question names. */
  children: (questionId: string) => ReactNode;
};

/** A question with its answer below. */
export function QuestionCard({ number, question, isRequired, children, ...card }: QuestionCardProps) {
  const { t } = useTranslation("surveys");
  const id = useId();
  const title = (
    <div
      id={id}
      role="heading"
      aria-level={2}
      aria-labelledby={id}
      className="flex min-w-0 gap-1 py-2.5 text-base font-semibold wrap-anywhere text-ink"
    >
      <span className="flex-none">{number}.</span>
      <MarkdownViewer text={question} className="min-w-0" />
      {isRequired && (
        <ClampedTooltip title={t("surveys:components.fieldViewList.required")}>
          <span className="-ml-0.5 flex-none text-error">*</span>
        </ClampedTooltip>
      )}
    </div>
  );
  return (
    <CardBox title={title} disableHeaderDivider {...card}>
      {children(id)}
    </CardBox>
  );
}
