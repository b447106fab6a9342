/*
 * Checks the sums over two components, the first adjusted by 300: totals of 2,100 less costs of
 * 1,500 leave 600.
 */
import { componentSums, type PriceComponent } from './priceComponents';

const component = (cost: number, sell: number, total: number) =>
  ({ cost, sell, total, adjusted: total !== sell }) as PriceComponent;

test('the margin on the components includes what was added by hand', () => {
  const components = [component(1000, 1200, 1500), component(500, 600, 600)];
  expect(componentSums(components)).toEqual({ total: 2100, margin: 600, adjustments: 300 });
});
