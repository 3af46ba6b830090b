/*
 * Gathers the Russian texts of leave policies into one exported tree with components, pages and
 * module notifications. Labels, the approver picker and the request rules are private constants
 * placed under policies.components, and the validation messages are imported and put under
 * components.forms. Keys and placeholders are what the program looks up, so they have to stay as
 * they are when a sentence is reworded; only the values are meant for translation.
 */
import { validation } from "./policyFaults.ts";

/**
 * Serves both the date and the day variant of transferPeriodDetail, which read the same. Both
 * entries are still needed, because the field keeps the same shape as accrualPeriodDetail, where
 * the wordings differ.
 */
const renewalDay = "День начала периода";

/**
 * The labels for metric and range work as a pair: the first names the unit of the period and the
 * second says how many of them, so the unit "месяц" with a quantity of 3 describes a period of
 * three months. The same pair occurs for accrual, delay and transfer. Accrual and transfer share
 * their labels word for word, so it is the section of the form that tells them apart.
 */
const form = {
  sectionTitle: { accruals: "Начисления", description: "Описание" },
  fieldLabel: {
    policyTypeId: "Тип отсутствия",
    accrualPeriodMetric: "Период",
    accrualPeriodRange: "Количество периодов",
    accrualPeriodDetail: { date: "Дата начисления", day: "День начисления" },
    fromHireDate: "По дате приема на работу",
    firstAccrualCondition: "Когда делать первое начисление",
    delayPeriodMetric: "Период задержки",
    delayRange: "Длительность задержки",
    daysAmount: "Количество дней",
    firstAccrualAmount: "Первое начисление, дней",
    maxDaysValue: "Наибольший баланс, дней",
    transferPeriodMetric: "Период",
    transferPeriodRange: "Количество периодов",
    transferPeriodDetail: { date: renewalDay, day: renewalDay },
    transferAction: "Перенос на следующий период",
    transferActionPercentStep: "Шаг (день)",
    transferActionPercentLimit: "Лимит переноса",
    transferActionPercentValue: "Процент, %",
    transferActionPercentRound: "Округление",
    transferActionCountOption: "Способ",
    transferActionCountAmount: "Количество дней",
    transferActionCountLimit: "Лимит дней",
  },
};

/**
 * The alert has two wordings for the same missing approver: default states the requirement, and
 * error also points to the button below. Under validation, type covers the case where no kind of
 * approver was chosen, and users the case where particular employees are wanted but none is
 * selected.
 */
const responsibleUsersField = {
  alert: {
    default: "Чтобы создать политику, добавьте хотя бы одного ответственного",
    error: "Чтобы создать политику, добавьте хотя бы одного ответственного кнопкой ниже",
  },
  buttons: { addUser: "Добавить сотрудника", addResponsible: "Добавить ответственного" },
  title: {
    default: "Выберите, кто отвечает",
    particular: "Определенный сотрудник",
    departmentHead: "Руководитель отдела",
    groupHead: "Руководитель группы",
    supervisor: "Непосредственный руководитель",
  },
  validation: { type: "Выберите, кто отвечает", users: "Не выбран ни один сотрудник" },
};

/**
 * Russian needs four plural forms where English has two. A count of 1 or 21 takes _one («21
 * день»), 2 to 4 and 22 take _few («22 дня»), 0, 5 and 11 take _many («11 дней»), and fractions
 * such as 1.5 take _other («1.5 дня»). Leaving out a form would leave some counts without wording.
 * Keys like day and dayPart recur in form, options and info with different texts, so the group
 * matters as much as the key.
 */
const rules = {
  title: "Правила заявок",
  label: "Правило",
  placeholder: "Выберите правило",
  list: {
    maxDaysPerRequest: "Наибольшее количество дней в одной заявке",
    minDaysPerRequest: "Наименьшее количество дней в одной заявке",
    maxRequestDaysPerPeriod: "Наибольшее количество дней за период",
    minPeriodBeforeRequest: "Наименьший срок до начала отсутствия",
    maxPeriodBeforeRequest: "Наибольший срок до начала отсутствия",
    minPeriodBetweenRequests: "Наименьший промежуток между заявками",
    allowPartialRequest: "Разрешить заявку на часть дня",
    prohibitRequestsDuringTestPeriod: "Запретить заявки во время испытательного срока",
    prohibitRequestsDuringPostHirePeriod: "Запретить заявки в первое время после приема на работу",
    noteRequired: "Заметка обязательна",
    allowRequestsExceedingBalance: "Разрешить заявки сверх баланса",
  },
  buttons: { add: "Добавить правило" },
  alert: "Правил пока нет. Добавьте их вручную",
  form: {
    metric: "Единица",
    range: "Длительность",
    day: "Дни",
    week: "Недели",
    month: "Месяцы",
    dayPart: "Варианты",
    hoursNumber: "Шаг",
    placeholder: "Выберите варианты",
  },
  options: { day: "День", week: "Неделя", month: "Месяц", dayPart: "Часть дня", hoursNumber: "Количество часов" },
  metric: {
    day_one: "{{count}} день",
    day_few: "{{count}} дня",
    day_many: "{{count}} дней",
    day_other: "{{count}} дня",
    week_one: "{{count}} неделя",
    week_few: "{{count}} недели",
    week_many: "{{count}} недель",
    week_other: "{{count}} недели",
    month_one: "{{count}} месяц",
    month_few: "{{count}} месяца",
    month_many: "{{count}} месяцев",
    month_other: "{{count}} месяца",
  },
  info: { dayPart: "Часть дня", hoursNumber: "Шаг" },
};

/**
 * Both info boxes answer true and false with «Да» and «Нет», yet each keeps its own pair, since
 * the words are looked up inside the box. The withoutLimit text stands beside limit for a transfer
 * that has no upper bound. Notifications wrap the value message in Russian quotation marks:
 * «Летняя» gives «Политика «Летняя» создана», so the value should come without quotes of its own.
 */
export const policies = {
  components: {
    form,
    forms: { validation },
    responsibleUsersField,
    rules,
    transferField: {
      title: "Период обновления",
      alert: "Период обновления не задан. Добавьте его вручную",
      add: "Добавить период обновления",
    },
    actionMenu: { title: { assignments: "Сотрудники с этой политикой" } },
    mainInfoBox: {
      type: "Тип отсутствия",
      accrualPeriodMetric: "Период начисления",
      accrualPeriodDetail: "День начисления",
      fromHireDate: "Начисление по дате приема на работу",
      daysAmount: "Количество дней",
      maxDaysValue: "Наибольший баланс",
      firstAccrual: "Первое начисление",
      delay: "Задержка",
      firstAccrualAmount: "Размер первого начисления",
      true: "Да",
      false: "Нет",
    },
    transferInfoBox: {
      transferPeriodMetric: "Период обновления",
      transferPeriodDetail: "День обновления",
      transferFromHireDate: "Обновление по дате приема на работу",
      transferAction: "Что делать с балансом",
      limit: "Лимит переноса",
      withoutLimit: "Без лимита",
      true: "Да",
      false: "Нет",
    },
    singleSelectField: { label: "Тип", placeholder: "Выберите тип", dialogTitle: "Выберите тип" },
  },
  pages: {
    list: {
      pageTitle: { policies: "Политики" },
      columnTitle: { name: "Название", type: "Тип" },
      inputPlaceholder: { search: "Поиск политик" },
      tooltip: { reloadList: "Обновить список политик", addPolicy: "Добавить политику" },
    },
    create: { title: { addPolicy: "Добавить политику" }, buttons: { backToPolicies: "Назад к политикам" } },
    edit: { buttons: { backToPolicies: "Назад к политике" } },
    info: {
      goBackButtonTitle: "Назад к политикам",
      noResponsible: "Этой политике не хватает ответственных сотрудников. Добавьте их, открыв политику для редактирования.",
    },
  },
  module: {
    notification: {
      create: { message: "Политика «{{message}}» создана" },
      update: { message: "Политика «{{message}}» обновлена" },
      delete: { message: "Политика «{{message}}» удалена" },
    },
  },
};
