import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import type { Lost, Losses } from "#common/losses.ts";
import { toPath, get } from "#core/requests/requests.ts";
import { noop } from "#core/requests/errors.ts";

const texts = "core:components.losses";
/** Effects on other records: they are "deleted" too, or "left" without their link to the deleted record. */
const effects = ["deleted", "left"] as const;

/** Lists, in the confirmation of a deletion, which other records it deletes or changes. */
export function DeletionLosses({ path, id }: { path: string; id: string }) {
  const { t, i18n } = useTranslation("core");
  const [losses, setLosses] = useState<Losses>();
  useEffect(() => {
    const controller = new AbortController();
    get<Losses>(toPath(path, id, "losses"), { signal: controller.signal }).then(({ result }) => setLosses(result), noop);
    return () => controller.abort();
  }, [path, id]);

  const list = new Intl.ListFormat(i18n.language);
  function describeOne({ kind, count, names = [] }: Lost) {
    const records = t(`${texts}.${kind}`, { count });
    const shownNames = names.map((name) => `“${name}”`).join(", ");
    return shownNames ? `${records} (${shownNames}${names.length < count ? "…" : ""})` : records;
  }
  const describeAll = (lost: Lost[]) => list.format(lost.map(describeOne));
  return (
    <span role="status">
      {effects.map(
        (effect) =>
          !!losses?.[effect].length && (
            <span key={effect} className="mt-2 block">
              {t(`${texts}.${effect}`, { records: describeAll(losses[effect]) })}
            </span>
          ),
      )}
    </span>
  );
}
