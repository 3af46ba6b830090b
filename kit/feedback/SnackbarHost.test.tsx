// @vitest-environment jsdom
import { useEffect, useState } from "react";
import { createRoot } from "react-dom/client";
import { beforeAll, expect, test, vi } from "vitest";
import { startTranslator } from "#core/i18n/translator.ts";
import { SnackbarHost, useSnackbarInitiator } from "./SnackbarHost.tsx";

vi.stubGlobal("matchMedia", () => ({ matches: false }));
beforeAll(() => startTranslator({ core: () => import("#core/texts/en/index.ts") }, "en-GB"));

test("a message that arrives while another one renders is shown too", async () => {
  let reportLost!: (name: string) => void;
  function Files() {
    const { show } = useSnackbarInitiator();
    const [isLastLost, setLastLost] = useState(false);
    useEffect(() => {
      if (isLastLost) show({ title: "last.pdf" }, "error");
    }, [isLastLost, show]);
    reportLost = (name) => {
      show({ title: name }, "error");
      setLastLost(name === "second.pdf");
    };
    return null;
  }
  const shown = () => [...document.querySelectorAll("[role=alert]")].map(({ textContent }) => textContent);
  const root = createRoot(document.body.appendChild(document.createElement("div")));
  root.render(
    <SnackbarHost>
      <Files />
    </SnackbarHost>,
  );
  await expect.poll(() => reportLost).toBeTypeOf("function");
  reportLost("first.pdf");
  await expect.poll(shown).toEqual(["first.pdf"]);
  reportLost("second.pdf");
  await expect.poll(shown).toEqual(["first.pdf", "second.pdf", "last.pdf"]);
  root.unmount();
});
