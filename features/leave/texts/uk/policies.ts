/*
 * Supplies the Ukrainian wording for leave policies: the policy form, the people responsible for
 * requests, the request rules, the info boxes and the pages. The larger groups are built as local
 * objects and joined in the one exported tree, together with the form errors, which are imported
 * because they live in their own module. Keys for rules, responsible kinds and units act as lookup
 * values, so they must match the identifiers used by the callers.
 */
import { validation } from "./policyFaults.ts";

/**
 * Shared by the `date` and `day` variants of the transfer detail, so the caption stays the same
 * whichever variant the form picks.
 */
const renewalDay = "День початку періоду";

/**
 * Unlike the transfer detail, `accrualPeriodDetail` has two different captions, one for a calendar
 * date and one for a day. Some captions are repeated, such as «Період» for both accrual and
 * transfer; they remain separate keys, so changing one leaves the other field untouched.
 */
const form = {
  sectionTitle: { accruals: "Нарахування", description: "Опис" },
  fieldLabel: {
    policyTypeId: "Тип відсутності",
    accrualPeriodMetric: "Період",
    accrualPeriodRange: "Кількість періодів",
    accrualPeriodDetail: { date: "Дата нарахування", day: "День нарахування" },
    fromHireDate: "За датою прийняття на роботу",
    firstAccrualCondition: "Коли робити перше нарахування",
    delayPeriodMetric: "Період затримки",
    delayRange: "Тривалість затримки",
    daysAmount: "Кількість днів",
    firstAccrualAmount: "Перше нарахування, днів",
    maxDaysValue: "Найбільший баланс, днів",
    transferPeriodMetric: "Період",
    transferPeriodRange: "Кількість періодів",
    transferPeriodDetail: { date: renewalDay, day: renewalDay },
    transferAction: "Перенесення на наступний період",
    transferActionPercentStep: "Крок (день)",
    transferActionPercentLimit: "Ліміт перенесення",
    transferActionPercentValue: "Відсоток, %",
    transferActionPercentRound: "Округлення",
    transferActionCountOption: "Спосіб",
    transferActionCountAmount: "Кількість днів",
    transferActionCountLimit: "Ліміт днів",
  },
};

/**
 * `title.default` is the prompt before a kind is chosen, and the other titles name the kinds
 * themselves. The alert has two strengths: `default` states that at least one responsible person
 * is needed, and `error` adds where to click. `validation.users` covers the case where a kind that
 * needs named employees has an empty list.
 */
const responsibleUsersField = {
  alert: {
    default: "Щоб створити політику, додайте хоча б одного відповідального",
    error: "Щоб створити політику, додайте хоча б одного відповідального кнопкою нижче",
  },
  buttons: { addUser: "Додати співробітника", addResponsible: "Додати відповідального" },
  title: {
    default: "Виберіть, хто відповідає",
    particular: "Певний співробітник",
    departmentHead: "Керівник відділу",
    groupHead: "Керівник групи",
    supervisor: "Безпосередній керівник",
  },
  validation: { type: "Виберіть, хто відповідає", users: "Не вибрано жодного співробітника" },
};

/**
 * The names in `list` match those of the request form's warnings where a rule has one; for
 * `allowRequestsExceedingBalance` the rule reads as a permission, while the warning tells the user
 * that going over the balance is refused. In `metric` the ending after the underscore is chosen by
 * i18next from `count`: 1 week gives «1 тиждень», 3 gives «3 тижні», 12 gives «12 тижнів» and 1.5
 * gives «1.5 тижня». These nouns look the same in the nominative and the accusative, so one set
 * serves sentences that need either case.
 */
const rules = {
  title: "Правила заявок",
  label: "Правило",
  placeholder: "Виберіть правило",
  list: {
    maxDaysPerRequest: "Найбільша кількість днів в одній заявці",
    minDaysPerRequest: "Найменша кількість днів в одній заявці",
    maxRequestDaysPerPeriod: "Найбільша кількість днів за період",
    minPeriodBeforeRequest: "Найменший строк до початку відсутності",
    maxPeriodBeforeRequest: "Найбільший строк до початку відсутності",
    minPeriodBetweenRequests: "Найменший проміжок між заявками",
    allowPartialRequest: "Дозволити заявку на частину дня",
    prohibitRequestsDuringTestPeriod: "Заборонити заявки під час випробувального терміну",
    prohibitRequestsDuringPostHirePeriod: "Заборонити заявки в перший час після прийняття на роботу",
    noteRequired: "Нотатка обов’язкова",
    allowRequestsExceedingBalance: "Дозволити заявки понад баланс",
  },
  buttons: { add: "Додати правило" },
  alert: "Правил ще немає. Додайте їх вручну",
  form: {
    metric: "Одиниця",
    range: "Тривалість",
    day: "Дні",
    week: "Тижні",
    month: "Місяці",
    dayPart: "Варіанти",
    hoursNumber: "Крок",
    placeholder: "Виберіть варіанти",
  },
  options: { day: "День", week: "Тиждень", month: "Місяць", dayPart: "Частина дня", hoursNumber: "Кількість годин" },
  metric: {
    day_one: "{{count}} день",
    day_few: "{{count}} дні",
    day_many: "{{count}} днів",
    day_other: "{{count}} дня",
    week_one: "{{count}} тиждень",
    week_few: "{{count}} тижні",
    week_many: "{{count}} тижнів",
    week_other: "{{count}} тижня",
    month_one: "{{count}} місяць",
    month_few: "{{count}} місяці",
    month_many: "{{count}} місяців",
    month_other: "{{count}} місяця",
  },
  info: { dayPart: "Частина дня", hoursNumber: "Крок" },
};

/**
 * The `true` and `false` keys let a yes-or-no value be used as the last part of a key, so they
 * must stay spelled like the values. `backToPolicies` means two destinations: on the create page
 * the text leads back to the list, «до політик», and on the edit page to the single policy, «до
 * політики». Policy notices use impersonal verbs such as «створено», which need no agreement with
 * the name in {{message}}.
 */
export const policies = {
  components: {
    form,
    forms: { validation },
    responsibleUsersField,
    rules,
    transferField: {
      title: "Період оновлення",
      alert: "Період оновлення не задано. Додайте його вручну",
      add: "Додати період оновлення",
    },
    actionMenu: { title: { assignments: "Співробітники з цією політикою" } },
    mainInfoBox: {
      type: "Тип відсутності",
      accrualPeriodMetric: "Період нарахування",
      accrualPeriodDetail: "День нарахування",
      fromHireDate: "Нарахування за датою прийняття на роботу",
      daysAmount: "Кількість днів",
      maxDaysValue: "Найбільший баланс",
      firstAccrual: "Перше нарахування",
      delay: "Затримка",
      firstAccrualAmount: "Розмір першого нарахування",
      true: "Так",
      false: "Ні",
    },
    transferInfoBox: {
      transferPeriodMetric: "Період оновлення",
      transferPeriodDetail: "День оновлення",
      transferFromHireDate: "Оновлення за датою прийняття на роботу",
      transferAction: "Що робити з балансом",
      limit: "Ліміт перенесення",
      withoutLimit: "Без ліміту",
      true: "Так",
      false: "Ні",
    },
    singleSelectField: { label: "Тип", placeholder: "Виберіть тип", dialogTitle: "Виберіть тип" },
  },
  pages: {
    list: {
      pageTitle: { policies: "Політики" },
      columnTitle: { name: "Назва", type: "Тип" },
      inputPlaceholder: { search: "Пошук політик" },
      tooltip: { reloadList: "Оновити список політик", addPolicy: "Додати політику" },
    },
    create: { title: { addPolicy: "Додати політику" }, buttons: { backToPolicies: "Назад до політик" } },
    edit: { buttons: { backToPolicies: "Назад до політики" } },
    info: {
      goBackButtonTitle: "Назад до політик",
      noResponsible: "Цій політиці бракує відповідальних співробітників. Додайте їх, відкривши політику для редагування.",
    },
  },
  module: {
    notification: {
      create: { message: "Політику «{{message}}» створено" },
      update: { message: "Політику «{{message}}» оновлено" },
      delete: { message: "Політику «{{message}}» видалено" },
    },
  },
};
