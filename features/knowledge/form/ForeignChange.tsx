import Alert from "@mui/material/Alert";
import { useState } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";

/** Says that somebody else has stored another text while this one was being written. */
export function ForeignChange({ text }: { text: string }) {
  const { t } = useTranslation("knowledge");
  const written: unknown = useWatch({ name: "text" });
  /** The stored text on which the written one builds. */
  const [base, setBase] = useState(text);
  if (text !== base && written === text) setBase(text);
  if (text === base || written === text || written === base) return null;
  return <Alert severity="warning">{t("knowledge:components.form.textChanged")}</Alert>;
}
