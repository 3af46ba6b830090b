import Alert from "@mui/material/Alert";
import { useTranslation } from "react-i18next";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";

type DemoTextsProps = {
  /** Prefix of the translation keys, such as "modals.demoData.confirm". */
  of: string;
  texts?: string[];
  hasNotice?: boolean;
};

/** Shows the texts of a step in the demo data dialogs, with an optional notice below. */
export function DemoTexts({ of, texts = ["message", "description"], hasNotice = true }: DemoTextsProps) {
  const { t } = useTranslation("tenants");
  return (
    <div className="flex flex-col gap-3 px-5 pt-1 pb-5">
      {texts.map((text) => (
        <MarkdownViewer key={text} text={t(`tenants:${of}.${text}`)} />
      ))}
      {hasNotice && <Alert severity="info">{t(`tenants:${of}.alert`)}</Alert>}
    </div>
  );
}
