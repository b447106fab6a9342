export { VehiclesScreen as default } from '@/catalogue/vehicles/list/VehiclesScreen';
