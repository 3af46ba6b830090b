import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useMountEffect } from "#core/hooks/useChangeEffect.ts";
import { useFileView } from "#features/files/public.ts";

async function load(address: string): Promise<string> {
  const content = await (await fetch(address)).blob();
  return new Promise((resolve) => {
    const reader = new FileReader();
    reader.addEventListener("load", () => resolve(String(reader.result)));
    reader.readAsDataURL(content);
  });
}

/** Links to places in the letter: its frame would take them for addresses of the client. */
const withPlaces = (raw: string) => raw.replace(/(<a\s[^>]*?href\s*=\s*["']?)#/gi, "$1about:srcdoc#");

/** The letter with its pictures in it. Their addresses let one read files, and are nothing for a stranger's page. */
function useWholeLetter(raw: string, pictures: readonly Id[]): string {
  const { src } = useFileView();
  const [page, setPage] = useState(() => withPlaces(raw));
  useMountEffect(() => {
    for (const id of pictures)
      load(src(id)).then(
        (picture) => setPage((known) => known.replaceAll(`cid:${id}`, picture)),
        // its place stays empty
        () => {},
      );
  });
  return page;
}

/** A whole letter as it came. Nothing in it runs, and it reaches nothing around it. */
export function MailViewer({ raw, pictures }: { raw: string; pictures: readonly Id[] }) {
  const { t } = useTranslation("messages");
  return (
    <div className="bg-white p-1">
      <iframe
        title={t("messages:modals.viewRaw.frame")}
        sandbox=""
        srcDoc={useWholeLetter(raw, pictures)}
        className="h-[80dvh] w-full border-0"
      />
    </div>
  );
}
