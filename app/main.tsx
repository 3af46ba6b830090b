import { startTransition } from "react";
import { createRoot } from "react-dom/client";
import { Provider } from "react-redux";
import { features } from "#features/index.ts";
import { isNativeShell, isPhoneApp } from "#core/device/device.ts";
import type { TextsLoader } from "#core/feature.ts";
import { startTranslator } from "#core/i18n/translator.ts";
import { defaultLanguage, effectiveLanguage } from "#core/i18n/languages.ts";
import { untilIdle } from "#core/lazy.ts";
import { speakersOf } from "#core/navigation/preparePage.ts";
import { RouterRoot } from "#core/navigation/RouterRoot.tsx";
import { fillRegistry } from "#core/registry.ts";
import { baseDescriptor } from "./baseDescriptor.ts";
import { registerServiceWorker } from "./registerServiceWorker.ts";
import { createAppRouter } from "./routes.tsx";
import { appStore } from "./store.ts";
import { preloadWorkers } from "./workers/WorkersHost.tsx";

const coreTexts: Record<string, TextsLoader> = {
  core: (language) => import(`../core/texts/${language}/index.ts`),
  layouts: (language) => import(`./layout/texts/${language}.ts`),
  menu: (language) => import(`./menuTexts/${language}.ts`),
};

async function start() {
  fillRegistry([baseDescriptor, ...features]);
  const { current, list } = appStore.getState().core.language;
  const language = effectiveLanguage(current, list).option?.iso ?? defaultLanguage;
  const texts = Object.fromEntries(features.flatMap((feature) => (feature.texts ? [[feature.key, feature.texts]] : [])));

  const router = createAppRouter();
  const { matches, location } = router.state;
  const speakers = speakersOf(
    matches.map(({ params, route }) => ({ params, handle: route.handle })),
    location.pathname,
  );
  await Promise.all([startTranslator({ ...coreTexts, ...texts }, language, ["core", "menu", ...speakers]), preloadWorkers()]);

  const root = createRoot(document.getElementById("root")!);
  startTransition(() =>
    root.render(
      <Provider store={appStore}>
        <RouterRoot router={router} />
      </Provider>,
    ),
  );
  // whoever only reads a public page keeps none of the client
  if (!isNativeShell()) void untilIdle().then(() => registerServiceWorker());
}

if (isPhoneApp()) document.addEventListener("deviceready", () => void start(), { once: true });
else void start();
