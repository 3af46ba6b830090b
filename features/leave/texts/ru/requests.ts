/*
 * Supplies the Russian wording for leave requests: the form, its warnings and field errors, the
 * list and its filters, and the notices shown after a change. Two local objects, one for the form
 * and one for its errors, are built first and then placed in the exported tree next to the shared
 * status names. Lookups go by key path, so renaming or moving a key breaks its callers even though
 * the text stays the same. Values in double braces are filled in at lookup time and must keep
 * their names.
 */
import { statuses } from "./constants.ts";

/**
 * The _one, _few, _many and _other endings are i18next plural forms, chosen from `count` by
 * Russian rules: 1 and 21 give «день», 3 gives «дня», 5 and 11 give «дней», and a fraction such as
 * 0.5 takes _other, «дня». Code asks for `requestDays` without the ending. In the limit messages
 * {{metric}} stands after a colon or in brackets, so a phrase in the nominative such as «1 неделя»
 * fits without being declined: «Наибольшее разрешенное количество дней (1 неделя): 5».
 */
const form = {
  draft: { noData: "Пустая заявка" },
  buttonLabel: { createAnyway: "Все равно подать" },
  fieldLabel: {
    start: "Дата начала",
    end: "Дата окончания",
    partialRequest: "На часть дня",
    hoursNumber: "Количество часов",
    timeOff: "День отсутствия",
    dayPart: "Часть дня",
  },
  alert: {
    noPolicy: "Сотруднику еще не назначена политика отсутствий. Это может сделать тот, кто управляет политиками.",
    negativeBalance: "Нельзя подать заявку сверх доступного баланса",
    requestDays_one: "Заявка на {{count}} день",
    requestDays_few: "Заявка на {{count}} дня",
    requestDays_many: "Заявка на {{count}} дней",
    requestDays_other: "Заявка на {{count}} дня",
    balanceDays_one: "Останется {{count}} день",
    balanceDays_few: "Останется {{count}} дня",
    balanceDays_many: "Останется {{count}} дней",
    balanceDays_other: "Останется {{count}} дня",
    minDaysPerRequest: "Наименьшее разрешенное количество дней в одной заявке: {{count}}",
    maxDaysPerRequest: "Наибольшее разрешенное количество дней в одной заявке: {{count}}",
    maxRequestDaysPerPeriod: "Наибольшее разрешенное количество дней ({{metric}}): {{count}}",
    minPeriodBeforeRequest: "Наименьший срок от подачи заявки до начала отсутствия: {{metric}}",
    maxPeriodBeforeRequest: "Наибольший срок от подачи заявки до начала отсутствия: {{metric}}",
    minPeriodBetweenRequests: "Наименьший промежуток между двумя заявками: {{metric}}",
    prohibitRequestsDuringTestPeriod: "Во время испытательного срока заявки не принимаются",
    prohibitRequestsDuringPostHirePeriod: "Срок после приема на работу, когда заявки не принимаются: {{metric}}",
    allowRequestsExceedingBalance: "Нельзя подать заявку сверх доступного баланса",
  },
};

/**
 * Errors are grouped by form field, except `dayOff`, which concerns the chosen days as a whole.
 * Both order messages are worded to accept equal dates, so a request that starts and ends on the
 * same day must not trigger them.
 */
const validation = {
  userId: { required: "Выберите сотрудника" },
  leavePolicyId: { required: "Выберите тип" },
  startDate: {
    required: "Выберите дату начала",
    invalid: "Такой даты начала нет",
    mustBeLess: "Дата начала должна быть не позже даты окончания",
  },
  endDate: {
    required: "Выберите дату окончания",
    invalid: "Такой даты окончания нет",
    mustBeGreater: "Дата окончания должна быть не раньше даты начала",
  },
  dayOff: "Выбранные дни нерабочие, заявка на отсутствие не нужна",
  hoursNumber: { required: "Выберите количество часов" },
  dayPart: { required: "Выберите часть дня" },
  note: { required: "Добавьте заметку" },
};

/**
 * `status` under `components` is the shared object of status names, while `status` in the info
 * box, the filters and the columns is just a caption. The notification verbs are feminine to agree
 * with «Заявка», whatever text replaces {{message}}.
 */
export const requests = {
  components: {
    form,
    forms: { validation },
    actionMenu: { title: { cancel: "Отменить" } },
    mainInfoBox: { policyType: "Тип", status: "Статус", amountDays: "Количество дней", time: "Время", note: "Заметки" },
    status: statuses,
    responsibleUsersInfoBox: {
      title: "Ответственные сотрудники",
      by: "Решение: {{name}}",
      responsible: "Кто отвечает",
      responsibleUser: "Ответственный сотрудник",
      nobody: "Никто не назначен",
      userDeleted: "Сотрудник удален",
      approve: "Одобрить",
      reject: "Отклонить",
    },
    filters: {
      responsibleIds: { label: "Ответственные сотрудники", placeholder: "Выберите ответственных сотрудников" },
      startDate: { label: "Дата начала", placeholder: "Выберите дату начала" },
      endDate: { label: "Дата окончания", placeholder: "Выберите дату окончания" },
      status: { label: "Статус", placeholder: "Выберите статус" },
      all: "Все",
    },
  },
  pages: {
    list: {
      pageTitle: { requests: "Заявки" },
      columnTitle: { user: "Сотрудник", policyType: "Тип", status: "Статус", dates: "Даты" },
      noResponsibleUsers: "Нет ответственных сотрудников",
      inputPlaceholder: { search: "Поиск заявок" },
      tooltip: { reloadList: "Обновить список заявок", toggleFilter: "Показать или скрыть фильтр", addRequest: "Подать заявку" },
    },
    create: { title: { addRequest: "Подать заявку" }, buttons: { backToRequests: "Назад к заявкам" } },
    info: { goBackButtonTitle: "Назад к заявкам" },
  },
  module: {
    notification: {
      create: { message: "Заявка на отсутствие «{{message}}» создана" },
      update: { message: "Заявка на отсутствие «{{message}}» обновлена" },
      delete: { message: "Заявка на отсутствие «{{message}}» удалена" },
    },
  },
};
