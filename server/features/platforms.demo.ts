import { platform } from "#common/records/platform.ts";
import type { Demo } from "../demo/demo.ts";

/** Recruiting platforms of the demo company. */
export const fillPlatforms = (demo: Demo) =>
  demo.insertNamed(platform, {
    "Vorkan careers": { url: "https://careers.vorkan.test" },
    LinkedIn: { url: "https://www.linkedin.com/jobs", note: "Two paid places a month. **Iryna** has the access." },
    "Робота у Львові": { url: "https://robota-lviv.test/vorkan" },
    "Praca w Warszawie": { url: "https://praca-warszawa.test" },
    "Job fair of the Polytechnic": { note: "Every April. Bring a laptop with the test tasks." },
    "Recommended by employees": {},
  });
