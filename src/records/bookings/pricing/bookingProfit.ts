/*
 * Works out what a booking cost and what it earned, from its stored form. Costs are added up from
 * the lines of the package, while revenue comes from the stored total, so the two agree only if
 * the price was updated after the last change to the lines. The profit calculation calls the cost
 * calculation, and both run inside readOr with a result of zeros at hand.
 */
import { round2 } from '@/core/money/moneyRounding';
import { toNum } from '@/models/line/toNum';

import type { AnyBooking } from '../AnyBooking';
import { flattenAdditionalItems } from '../bookingAddOns';
import { readOr } from '../readOr';
import { sumOf } from './bookingAmounts';

export type CostBreakdown = {
  accommodationCost: number;
  transportationCost: number;
  flightsCost: number;
  additionalCost: number;
  totalCost: number;
};

export type ProfitMargin = {
  /** Without tax. */
  revenue: number;
  totalCost: number;
  expenses: number;
  grossProfit: number;
  netProfit: number;
  /** In per cent of the revenue. */
  profitMargin: number;
};

/**
 * Passed to readOr as it is and shared between calls, so it must not be changed.
 */
const NO_COST: CostBreakdown = {
  accommodationCost: 0,
  transportationCost: 0,
  flightsCost: 0,
  additionalCost: 0,
  totalCost: 0,
};

const NO_PROFIT: ProfitMargin = {
  revenue: 0,
  totalCost: 0,
  expenses: 0,
  grossProfit: 0,
  netProfit: 0,
  profitMargin: 0,
};

/**
 * A quantity that is missing, blank or zero counts as one unit.
 */
const unitsCost = (lines: readonly { costPrice?: unknown; quantity?: unknown }[] | null | undefined) =>
  sumOf((lines ?? []).map(({ costPrice, quantity }) => toNum(costPrice) * (toNum(quantity) || 1)));

export function computeCostBreakdown(booking: AnyBooking): CostBreakdown {
  return readOr(NO_COST, 'Error in computeCostBreakdown:', booking, () => {
    const booked = booking.selectedPackage;
    // A stay is stored with the cost of all its rooms.
    const accommodationCost = sumOf((booked?.accommodations ?? []).map(({ costPrice }) => costPrice));
    const transportationCost = unitsCost(booked?.transportation);
    const flightsCost = unitsCost(booked?.flights);
    const additionalCost = unitsCost(flattenAdditionalItems(booked?.additionalItems));
    return {
      accommodationCost,
      transportationCost,
      flightsCost,
      additionalCost,
      totalCost: accommodationCost + transportationCost + flightsCost + additionalCost,
    };
  });
}

/** @public */
export function computeProfitMargin(booking: AnyBooking): ProfitMargin {
  return readOr(NO_PROFIT, 'Error in computeProfitMargin:', booking, () => {
    const pricing = booking.selectedPackage?.pricing;
    // For a total of 17,019 with 2,169.45 of tax this is 14,849.55: the rounding of the total
    // stays in the revenue. A partner's commission is not taken off.
    const revenue = toNum(pricing?.totalAmount) - toNum(pricing?.taxes?.totalTaxAmount);
    const { totalCost } = computeCostBreakdown(booking);
    const expenses = sumOf((booking.additionalExpenses ?? []).map(({ amount }) => amount));
    const grossProfit = revenue - totalCost;
    const netProfit = grossProfit - expenses;
    // Without revenue the percentage is 0, even where the net profit is a loss.
    const profitMargin = revenue > 0 ? round2((netProfit / revenue) * 100) : 0;
    return { revenue, totalCost, expenses, grossProfit, netProfit, profitMargin };
  });
}
