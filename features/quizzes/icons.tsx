/*
 * Maps the statuses of tests and of their results to an icon and a palette color. Both tables are
 * typed as a `Record` over the status type, so a status added there fails the type check until it
 * has an icon here.
 */
import { CheckmarkCircleRegular, DismissCircleRegular, TimerRegular } from "@fluentui/react-icons";
import type { PaletteColor } from "#common/kinds.ts";
import type { QuizStatus } from "#common/records/quiz.ts";
import type { QuizResultStatus } from "#common/records/quizResult.ts";
import type { IconComponent } from "#core/feature.ts";

type IconStyle = { icon: IconComponent; color: PaletteColor };

export const quizStatusIcons: Record<QuizStatus, IconStyle> = {
  active: { icon: CheckmarkCircleRegular, color: "lime" },
  block: { icon: DismissCircleRegular, color: "red" },
};

/**
 * "finished" and "passed" share an icon and differ by color alone.
 */
export const quizResultStatusIcons: Record<QuizResultStatus, IconStyle> = {
  failed: { icon: DismissCircleRegular, color: "red" },
  finished: { icon: CheckmarkCircleRegular, color: "blue" },
  passed: { icon: CheckmarkCircleRegular, color: "lime" },
  started: { icon: TimerRegular, color: "yellow" },
};
