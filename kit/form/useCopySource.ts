import { useState } from "react";
import { useSearchParams } from "react-router";
import type { Id } from "#common/api.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useDrafts } from "../drafts/useDrafts.ts";

type Operations<T> = { load: (id: Id, options: { background: boolean }) => Promise<unknown>; get: (id: Id) => T | undefined };

/**
 * Loads the record to copy, whose id is a URL parameter. Passing the record in the navigation state would leave it in the browser's history
 * for the next user.
 */
export function useCopySource<T>(parameter: string, { load, get }: Operations<T>) {
  const id = useSearchParams()[0].get(parameter);
  const { isCache: hasDraft } = useDrafts();
  const [result, setResult] = useState<{ id: Id; item?: T }>();
  const [tries, setTries] = useState(0);
  useEffectOn(() => {
    if (!id) return;
    let isCurrent = true;
    // The draft of a copy opens even if the original was deleted, so the page must not report it as missing.
    void load(id, { background: hasDraft }).then((response) => {
      if (isCurrent) setResult({ id, item: response ? get(id) : undefined });
    });
    return () => void (isCurrent = false);
  }, [id, tries]);

  const hasResult = result?.id === id;
  const item = hasResult ? result?.item : undefined;
  const hasFailed = hasResult && !item;
  return {
    item,
    isLoading: !!id && !hasResult,
    /** Reloads a record that failed to load. */
    retry: id && hasFailed && !hasDraft ? () => setTries(tries + 1) : undefined,
  };
}
