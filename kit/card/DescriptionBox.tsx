/*
 * Shows a record's Markdown text in a card that is always open. The text is trimmed first, and if
 * nothing remains, no card appears, not even while `status` is "loading". Otherwise the title is
 * chosen by kind, and long text is shortened unless the caller asks for all of it.
 */
import { useTranslation } from "react-i18next";
import type { DescriptionKind } from "#core/constants/forms.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { MarkdownViewer } from "../markdown/MarkdownViewer.tsx";
import { ShowMoreText } from "../text/ShowMoreText.tsx";
import { CardFrame } from "./CardFrame.tsx";

type DescriptionBoxProps = {
  description?: string | null;
  /**
   * Without it, the card has no header.
   */
  titleName?: DescriptionKind;
  /** Title if `titleName` is "shortDescription". */
  titleNameText?: string;
  status?: RequestStatus;
  /** Shows the complete text instead of its beginning. */
  showsAll?: boolean;
  className?: string;
};

/** Card with a record's description or notes. Not rendered without text. */
export function DescriptionBox({ description, titleName, titleNameText, status, showsAll = false, className }: DescriptionBoxProps) {
  const { t } = useTranslation("core");
  // Text of spaces or line breaks only becomes "", and counts as missing like null and undefined.
  const text = description?.trim();
  if (!text) return null;
  // Typed as a full record, so a new kind does not compile until it has an entry here.
  const titles: Record<DescriptionKind, string | undefined> = {
    description: t("core:components.descriptionBox.titles.description"),
    notes: t("core:components.descriptionBox.titles.notes"),
    shortDescription: titleNameText,
  };
  const content = <MarkdownViewer text={text} />;
  return (
    <CardFrame isOpen title={titleName && titles[titleName]} status={status} cardProps={{ className }}>
      {showsAll ? content : <ShowMoreText>{content}</ShowMoreText>}
    </CardFrame>
  );
}
